import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { Icon } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { SKIT_COLORS } from './colors';
import { SKIT_META_ROW_HEIGHT } from './layout';
import { SkitSpeechWaveform } from './SkitSpeechWaveform';
import type { SkitContentSpeech } from './skitSpeech';

type SkitSpeechButtonProps = {
  speech: SkitContentSpeech;
  /** Name of the speaker; absent for narration. */
  nickname?: string;
};

export function SkitSpeechButton({
  speech: { state, durationSec, onPress },
  nickname,
}: SkitSpeechButtonProps) {
  const isNarration = nickname === undefined;
  const isActive = state !== 'idle';
  const subject = isNarration ? '旁白' : `${nickname}语音`;
  const color = isNarration ? SKIT_COLORS.textPrimary : SKIT_COLORS.metaMuted;
  const iconSize = isNarration ? 16 : 12;
  return (
    <TrackReport
      name={isNarration ? '播放剧本旁白' : '播放剧本角色语音'}
      event={TrackEventType.Click}
    >
      <TouchableOpacityExt
        style={isNarration ? styles.narration : styles.line}
        hitSlop={isNarration ? NARRATION_SLOP : LINE_SLOP}
        accessibilityLabel={`${isActive ? '停止播放' : '播放'}${subject}`}
        accessibilityState={{ selected: isActive, busy: state === 'loading' }}
        hasStateInLabel
        onPress={onPress}
      >
        <View style={styles.icon}>
          {state === 'loading' && <ActivityIndicatorExt size={iconSize} color={color} />}
          {state === 'playing' && <SkitSpeechWaveform />}
          {state === 'idle' && (
            <Icon name={isNarration ? 'volume-high' : 'play'} size={iconSize} color={color} />
          )}
        </View>
        {/* Reserves space for an unknown duration, so that the button doesn't grow later. */}
        <Text style={[styles.duration, { color }, durationSec === undefined && styles.hidden]}>
          {durationSec ?? 0}"
        </Text>
      </TouchableOpacityExt>
    </TrackReport>
  );
}

/** The touch areas don't extend downwards, because the content below receives its own touches. */
const NARRATION_SLOP = { top: 12, left: 14, right: 14 };
const LINE_SLOP = { top: 44 - SKIT_META_ROW_HEIGHT, left: 6, right: 8 };

const styles = StyleSheet.create({
  narration: { alignItems: 'flex-end' },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    justifyContent: 'flex-end',
    gap: 2,
    minWidth: 30,
    marginLeft: 'auto',
  },
  icon: { width: 16, height: 16, alignItems: 'center', justifyContent: 'center' },
  duration: { fontSize: 11, lineHeight: 16, textAlign: 'right' },
  hidden: { opacity: 0 },
});
