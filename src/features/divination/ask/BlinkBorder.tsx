import { type ReactNode, type Ref, useImperativeHandle } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, {
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { useTheme } from '@/ui/theme/useTheme';

const BLINK_COUNT = 3;
const FADE_MS = 400;

export type BlinkHandle = { startBlink: () => void };

type BlinkBorderProps = {
  ref?: Ref<BlinkHandle>;
  borderWidth?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** An invisible border that blinks on request to draw the user's attention. */
export function BlinkBorder({ ref, borderWidth = 2, style, children }: BlinkBorderProps) {
  const { colors } = useTheme();
  const strength = useSharedValue(0);
  useImperativeHandle(ref, () => ({
    startBlink: () => {
      strength.value = 0;
      strength.value = withRepeat(withTiming(1, { duration: FADE_MS }), 2 * BLINK_COUNT, true);
    },
  }));
  const borderStyle = useAnimatedStyle(() => ({
    borderColor: interpolateColor(strength.value, [0, 1], ['#FFFFFF00', colors.primary]),
  }));
  return <Animated.View style={[{ borderWidth }, style, borderStyle]}>{children}</Animated.View>;
}
