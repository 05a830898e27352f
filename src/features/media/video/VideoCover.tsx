import { useVideoPlayer } from 'expo-video';
import { memo, useEffect, useEffectEvent } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { vs } from '@/ui/theme/visualScale';
import { openFullScreenVideo } from './fullScreenVideo';
import { PlayerView } from './PlayerView';
import { resolveVideoAddress } from './resolveVideoAddress';

type VideoCoverProps = {
  uri: string;
  style?: StyleProp<ViewStyle>;
  playIconSize?: number;
  disabled?: boolean;
  /** Takes the place of opening the video over the whole app. */
  onPress?: () => void;
  onLongPress?: () => void;
  onReady?: () => void;
  onError?: () => void;
};

/** Stands for a video: its paused picture under a play sign. */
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
  return (
    <PressableExt
      style={[styles.tile, style]}
      disabled={disabled}
      accessibilityRole="button"
      accessibilityLabel="播放视频"
      onPress={onPress}
      onLongPress={onLongPress}
    >
      {/* A player that is given another source starts to play it. */}
      <PausedVideo key={address} address={address} onReady={onReady} onError={onError} />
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
    // The shown picture needs no more; by itself a player loads up to 50 seconds ahead.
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
      // The default surface ignores rounded corners and shows through what lies over it.
      surfaceType="textureView"
    />
  );
}

const styles = StyleSheet.create({
  tile: { position: 'relative', overflow: 'hidden', backgroundColor: '#000000' },
  video: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  playIcon: { opacity: 0.9 },
});
