import { useEffect } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { SKIT_TEXT_SHADOW } from '@/features/conversation/story-skin/colors';

const DOTS = [0, 1, 2];
const STEP_MS = 160;
const SWING_MS = 420;

type TypingIndicatorProps = { text?: string; style?: StyleProp<ViewStyle> };

/** Shows that a reply is being written. */
export function TypingIndicator({ text = '正在输入...', style }: TypingIndicatorProps) {
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={text}
      style={[styles.row, style]}
    >
      <View style={styles.dots}>
        {DOTS.map((index) => (
          <Dot key={index} index={index} />
        ))}
      </View>
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

/** A pulsing dot. The dots start one after another. */
function Dot({ index }: { index: number }) {
  const swell = useSharedValue(0);
  useEffect(() => {
    const rest = withDelay((DOTS.length - 1 - index) * STEP_MS, withTiming(0, { duration: 0 }));
    swell.value = withRepeat(
      withSequence(
        withDelay(index * STEP_MS, withTiming(1, { duration: SWING_MS })),
        withTiming(0, { duration: SWING_MS }),
        rest,
      ),
      -1,
    );
    return () => cancelAnimation(swell);
  }, []);
  const animatedStyle = useAnimatedStyle(() => ({
    opacity: 0.62 + 0.38 * swell.value,
    transform: [{ scale: 0.8 + 0.35 * swell.value }],
  }));
  return <Animated.View style={[styles.dot, animatedStyle]} />;
}

const COLOR = 'rgba(255, 255, 255, 0.88)';

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 9, minHeight: 28 },
  dots: { flexDirection: 'row', gap: 4 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: COLOR },
  text: { fontSize: 14, lineHeight: 20, color: COLOR, ...SKIT_TEXT_SHADOW },
});
