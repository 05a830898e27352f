import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { formatDuration } from './formatDuration';
import { meditationConfig } from './meditationConfig';
import { secondsSince, useMeditationStore } from './useMeditationStore';

const { minDurationSeconds } = meditationConfig;
const AMBER = '#B45309';
const GREEN = '#15803D';

/** Shows how long the user has held the button, with a hint below. */
export function MeditationClock() {
  const { colors } = useTheme();
  const heldSeconds = useHoldSeconds();
  const isSufficient = useMeditationStore((state) => state.isDurationSufficient());
  const unsavedSeconds = useMeditationStore(({ hasFailed, unsentHold }) =>
    hasFailed ? unsentHold?.durationSeconds : undefined,
  );
  const [color, hint] =
    unsavedSeconds !== undefined
      ? [AMBER, `Your ${formatDuration(unsavedSeconds)} of meditation are not saved yet`]
      : isSufficient
        ? [GREEN, 'Great! You can release now']
        : [
            AMBER,
            `Keep going! Need ${minDurationSeconds - heldSeconds} more seconds to gain energy`,
          ];
  return (
    <View style={styles.clock}>
      <Text style={[styles.time, { color: colors.textPrimaryOnLight }]}>
        {`${formatDuration(heldSeconds)} / ${formatDuration(minDurationSeconds)}`}
      </Text>
      <Text style={[styles.hint, { color }]}>{hint}</Text>
    </View>
  );
}

function useHoldSeconds(): number {
  const startTime = useMeditationStore((state) => state.startTime);
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    if (startTime === null) return;
    const timer = setInterval(() => setSeconds(secondsSince(startTime)), 1000);
    return () => {
      clearInterval(timer);
      setSeconds(0);
    };
  }, [startTime]);
  return startTime === null ? 0 : seconds;
}

const styles = StyleSheet.create({
  clock: { alignItems: 'center', marginTop: 20 },
  time: { fontSize: 24, lineHeight: 32, fontWeight: '600', fontVariant: ['tabular-nums'] },
  hint: {
    marginTop: 4,
    fontSize: 13,
    lineHeight: 20,
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
  },
});
