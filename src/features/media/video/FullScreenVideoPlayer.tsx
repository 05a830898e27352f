import { useVideoPlayer } from 'expo-video';
import { useEffect, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { onEarphonesDisconnect } from '@/platform/device/earphones';
import { ColorTone } from '@/shared/color-tone';
import { SystemBars } from '@/ui/chrome/SystemBars';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { MediaLoadLoading } from '@/ui/media/MediaLoadLoading';
import { getSystemButtonsHeight } from '@/ui/navigation/systemButtons';
import { OverlayCoveringId } from '@/ui/overlays/covering/useOverlayCoveringStore';
import { useRegisterOverlayCovering } from '@/ui/overlays/covering/useRegisterOverlayCovering';
import { useBackKey } from '@/ui/overlays/useBackKey';
import { useOpenProgress } from '@/ui/overlays/useOpenProgress';
import { vs } from '@/ui/theme/visualScale';
import { PlayerView } from './PlayerView';
import { PLAYING_BUFFER } from './playingBuffer';
import { resolveVideoAddress } from './resolveVideoAddress';

type FullScreenVideoPlayerProps = { uri: string; onClose: () => void };

export function FullScreenVideoPlayer({ uri, onClose }: FullScreenVideoPlayerProps) {
  const { top, bottom } = useSafeAreaInsets();
  // Keeps the player's own controls above the system's buttons.
  const paddingBottom = getSystemButtonsHeight(bottom);
  const progress = useOpenProgress(true);
  const fadeStyle = useAnimatedStyle(() => ({ opacity: progress.value }));
  useBackKey(true, onClose);
  useRegisterOverlayCovering(OverlayCoveringId.FullScreenVideo, true, { onLeaveForRoute: onClose });

  return (
    <>
      <SystemBars tone={ColorTone.Light} />
      <Animated.View style={[styles.screen, { paddingBottom }, fadeStyle]}>
        <PlayingVideo uri={uri} />
        <PressableExt
          style={[styles.close, { top: Math.max(5, top - 5) }]}
          hitSlop={8}
          accessibilityLabel="关闭视频"
          onPress={onClose}
        >
          <Icon name="close" size={vs(22)} color="#FFFFFF" />
        </PressableExt>
      </Animated.View>
    </>
  );
}

function PlayingVideo({ uri }: { uri: string }) {
  const player = useVideoPlayer(resolveVideoAddress(uri), (created) => {
    created.bufferOptions = PLAYING_BUFFER;
  });
  const [status, setStatus] = useState(player.status);
  // Starts playback in an effect, because a browser ignores `play` before the view exists.
  useEffect(() => {
    const subscription = player.addListener('statusChange', (change) => setStatus(change.status));
    setStatus(player.status);
    player.currentTime = 0;
    player.play();
    return () => subscription.remove();
  }, [player]);
  useEffect(() => onEarphonesDisconnect(() => player.pause()), [player]);
  return (
    <View style={styles.video}>
      <PlayerView player={player} style={styles.video} contentFit="contain" nativeControls />
      {/* A browser's own controls include a spinner. */}
      {status === 'loading' && Platform.OS !== 'web' && (
        // A ring around the white play button of Android's controls.
        <MediaLoadLoading style={StyleSheet.absoluteFill} spinnerSize={80} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#000000' },
  video: { flex: 1, width: '100%' },
  close: {
    position: 'absolute',
    left: 15,
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
  },
});
