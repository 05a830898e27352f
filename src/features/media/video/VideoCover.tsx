import { useVideoPlayer } from 'expo-video';
import { createContext, memo, use, useEffect, useEffectEvent } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { vs } from '@/ui/theme/visualScale';
import { openFullScreenVideo } from './fullScreenVideo';
import { PlayerView } from './PlayerView';
import { resolveVideoAddress } from './resolveVideoAddress';

/**
 * Whether covers load their video. A long list turns this off for distant rows, because a phone can
 * decode only a few videos at once.
 */
export const LoadsVideoCoversContext = createContext(true);

type VideoCoverProps = {
  uri: string;
  style?: StyleProp<ViewStyle>;
  playIconSize?: number;
  disabled?: boolean;
  /** Replaces the default action, which opens the video in full screen. */
  onPress?: () => void;
  onLongPress?: () => void;
  onReady?: () => void;
  onError?: () => void;
};

/** The preview of a video: its first frame with a play icon. */
export const VideoCover = memo(function VideoCover({
  uri,
  style,
  playIconSize = 48,
  disabled = false,
  onPress = () => openFullScreenVideo({ uri }),
  onLongPress,
  onReady,
  onError,
}: VideoCoverProps) {
  const address = resolveVideoAddress(uri);
  const loadsVideo = use(LoadsVideoCoversContext);
  return (
    <PressableExt
      style={[styles.tile, style]}
      disabled={disabled}
      accessibilityLabel="播放视频"
      onPress={onPress}
      onLongPress={onLongPress}
    >
      {/* Each address gets a new player, because a browser plays a changed source automatically. */}
      {loadsVideo && (
        <PausedVideo key={address} address={address} onReady={onReady} onError={onError} />
      )}
      <View style={styles.overlay}>
        <Icon name="play-circle" size={vs(playIconSize)} color="#FFFFFF" style={styles.playIcon} />
      </View>
    </PressableExt>
  );
});

type PausedVideoProps = {
  address: string | null;
  onReady?: () => void;
  onError?: () => void;
};

function PausedVideo({ address, onReady, onError }: PausedVideoProps) {
  const player = useVideoPlayer(address, (created) => {
    created.muted = true;
    // On Android, a player that has never played would keep the screen on.
    created.keepScreenOnWhilePlaying = false;
    // Enough for a still image. By default, a player on Android buffers up to 50 seconds.
    created.bufferOptions = { preferredForwardBufferDuration: 1 };
    created.pause();
  });
  const report = useEffectEvent((status: string) => {
    if (status === 'readyToPlay') onReady?.();
    if (status === 'error') onError?.();
  });
  useEffect(() => {
    report(address ? player.status : 'error');
    const subscription = player.addListener('statusChange', ({ status }) => report(status));
    return () => subscription.remove();
  }, [player]);

  return (
    <PlayerView
      player={player}
      style={styles.video}
      contentFit="cover"
      nativeControls={false}
      // On Android, the default surface ignores rounded corners.
      surfaceType="textureView"
    />
  );
}

const styles = StyleSheet.create({
  tile: { position: 'relative', overflow: 'hidden', backgroundColor: '#000000' },
  // With `absoluteFill`, a browser would ignore the tile's size.
  video: { position: 'absolute', width: '100%', height: '100%', pointerEvents: 'none' },
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  playIcon: { opacity: 0.9 },
});
