import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { useTrackReport } from '@/platform/analytics/useTrackReport';
import { audioRecorder } from '@/platform/device/audioRecorder';
import { keepScreenOn } from '@/platform/device/keepScreenOn';
import { TrackEventType } from '@/shared/analytics/events';
import { HOLD_PRESS_PROPS, HOLD_PRESS_STYLE } from '@/ui/controls/holdPress';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import type { ClonePhase } from './useVoiceClone';

export const SUBMITTING_TEXT = '上传并复刻中…';

type RecordButtonProps = { phase: ClonePhase; onHold: () => void; onRelease: () => void };

export function RecordButton({ phase, onHold, onRelease }: RecordButtonProps) {
  const { colors } = useTheme();
  const report = useTrackReport();
  const isRecording = phase === 'recording';
  const isSubmitting = phase === 'submitting';
  const seconds = useRecordedSeconds(isRecording);
  useEffect(() => (isRecording ? keepScreenOn() : undefined), [isRecording]);
  const text = isRecording ? `录制中 ${seconds}s · 松开结束` : '长按开始录制';
  return (
    <TrackReport name="录制音色" event={TrackEventType.Expose}>
      <PressableExt
        {...HOLD_PRESS_PROPS}
        accessibilityLabel={isSubmitting ? SUBMITTING_TEXT : text}
        loading={isSubmitting}
        loadingColor={colors.onPrimary}
        onPressIn={() => {
          report({ event: TrackEventType.Click, name: '开始录制音色' });
          onHold();
        }}
        onPressOut={onRelease}
        style={({ pressed }) => [
          styles.button,
          HOLD_PRESS_STYLE,
          { backgroundColor: isRecording ? colors.menuDelete : colors.primary },
          pressed && !isRecording && styles.pressed,
          isSubmitting && styles.submitting,
        ]}
      >
        <Text style={[styles.text, { color: colors.onPrimary }]}>{text}</Text>
      </PressableExt>
    </TrackReport>
  );
}

function useRecordedSeconds(isRecording: boolean): number {
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    if (!isRecording) return;
    const update = () => setSeconds(Math.floor(audioRecorder.status().durationMs / 1000));
    update();
    const timer = setInterval(update, 200);
    return () => clearInterval(timer);
  }, [isRecording]);
  return seconds;
}

const styles = StyleSheet.create({
  button: {
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 24,
    borderRadius: 28,
  },
  pressed: { opacity: 0.6 },
  submitting: { opacity: 0.85 },
  text: { fontSize: 17, fontWeight: '600', fontVariant: ['tabular-nums'] },
});
