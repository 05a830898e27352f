import { useEffect } from 'react';
import { type PressableProps, StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { ColorTone } from '@/shared/color-tone';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { CURRENT_THEME, DARK_THEME } from '@/ui/theme/theme';
import { useAudioProgressStore } from './useAudioProgressStore';

type AudioProgressButtonProps = {
  playbackId: string;
  /** A full address or a storage path. */
  source?: string;
  accessibilityLabel: string;
  stopAccessibilityLabel?: string;
  /** Whether the caller is still generating the sound. */
  loading?: boolean;
  /** Called instead of playing or stopping the sound. */
  onPress?: () => void;
  onPressWithoutSource?: () => void;
  /** Overrides whether the button appears as playing. */
  active?: boolean;
  hitSlop?: PressableProps['hitSlop'];
  tone?: ColorTone;
};

/**
 * Plays and stops a short sound and shows its progress as a ring. The sound stops when the button
 * unmounts.
 */
export function AudioProgressButton({
  playbackId,
  source,
  accessibilityLabel,
  stopAccessibilityLabel = '停止播放',
  loading = false,
  onPress,
  onPressWithoutSource,
  active,
  hitSlop = 8,
  tone = ColorTone.Light,
}: AudioProgressButtonProps) {
  const isActive = useAudioProgressStore(({ activeId }) => activeId === playbackId);
  const isBuffering = useAudioProgressStore((state) => state.loading) && isActive;
  const isPlaying = active ?? isActive;

  useEffect(() => () => useAudioProgressStore.getState().stop(playbackId), [playbackId]);

  const toggle = source
    ? () => useAudioProgressStore.getState().toggle({ id: playbackId, source })
    : undefined;
  const handlePress = onPress ?? toggle ?? onPressWithoutSource;
  const disabled = loading || !handlePress;

  const isDark = tone === ColorTone.Dark;
  const { colors } = isDark ? DARK_THEME : CURRENT_THEME;
  const unplayedColor = isDark ? colors.chipIdleBorder : colors.outline;
  const disabledColor = isDark ? colors.textMuted : colors.outline;
  return (
    <TrackReport
      name="播放音频素材"
      event={TrackEventType.Click}
      extra={{ entity_type: 'audio', entity_id: playbackId }}
    >
      <PressableExt
        style={styles.button}
        hitSlop={hitSlop}
        disabled={disabled}
        onPress={handlePress}
        accessibilityLabel={isPlaying ? stopAccessibilityLabel : accessibilityLabel}
        accessibilityState={{ busy: loading || isBuffering }}
      >
        {isPlaying && (
          <ProgressRing
            playbackId={playbackId}
            color={colors.primary}
            unplayedColor={unplayedColor}
          />
        )}
        {loading ? (
          <ActivityIndicatorExt color={colors.primary} accessibilityLabel="正在生成音频" />
        ) : (
          <Icon
            name={isPlaying ? 'stop' : 'play'}
            size={20}
            color={disabled ? disabledColor : colors.primary}
          />
        )}
      </PressableExt>
    </TrackReport>
  );
}

type ProgressRingProps = { playbackId: string; color: string; unplayedColor: string };

function ProgressRing({ playbackId, color, unplayedColor }: ProgressRingProps) {
  const progress = useAudioProgressStore((state) =>
    state.activeId === playbackId ? Math.min(1, Math.max(0, state.progress)) : 0,
  );
  const circle = { cx: SIZE / 2, cy: SIZE / 2, r: RADIUS, strokeWidth: 2, fill: 'none' };
  return (
    <View style={styles.ring}>
      <Svg width={SIZE} height={SIZE}>
        <Circle {...circle} stroke={unplayedColor} />
        {progress > 0 && (
          <Circle
            {...circle}
            stroke={color}
            strokeLinecap="round"
            strokeDasharray={CIRCUMFERENCE}
            strokeDashoffset={CIRCUMFERENCE * (1 - progress)}
          />
        )}
      </Svg>
    </View>
  );
}

const SIZE = 32;
const RADIUS = 14;
const CIRCUMFERENCE = 2 * Math.PI * RADIUS;

const styles = StyleSheet.create({
  button: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  /** Rotated, so that the arc starts at the top. */
  ring: { position: 'absolute', transform: [{ rotate: '-90deg' }], pointerEvents: 'none' },
});
