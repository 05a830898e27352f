import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';

const START_SCALES = [0.45, 0.8, 0.6, 0.95];

export function SkitSpeechWaveform() {
  return (
    <View style={styles.wave} accessible accessibilityLabel="正在播放">
      {START_SCALES.map((startScale, index) => (
        <Bar key={startScale} startScale={startScale} index={index} />
      ))}
    </View>
  );
}

/**
 * One bar of the waveform. Neighbouring bars start in opposite directions and move at different
 * speeds.
 */
function Bar({ startScale, index }: { startScale: number; index: number }) {
  const scale = useSharedValue(startScale);
  useEffect(() => {
    const duration = 260 + 35 * index;
    const grow = withTiming(1, { duration });
    const shrink = withTiming(0.35, { duration });
    const isEven = index % 2 === 0;
    scale.value = withRepeat(isEven ? withSequence(grow, shrink) : withSequence(shrink, grow), -1);
  }, [index]);
  const motion = useAnimatedStyle(() => ({ transform: [{ scaleY: scale.value }] }));
  return <Animated.View style={[styles.bar, motion]} />;
}

const styles = StyleSheet.create({
  wave: { height: 16, flexDirection: 'row', alignItems: 'center', gap: 2 },
  bar: {
    width: 2,
    height: 12,
    borderRadius: 1,
    backgroundColor: '#FFFFFF',
    // An outline made of a shadow, because a border would take up the thin bar's width.
    boxShadow: '0 0 0 0.5px rgba(0, 0, 0, 0.65), 0 1px 2px rgba(0, 0, 0, 0.3)',
  },
});
