import {
  type EasingFunction,
  type EasingFunctionFactory,
  type SharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

/** Animates the value. Resolves when the animation finishes or is cancelled. */
export function awaitTiming(
  value: SharedValue<number>,
  target: number,
  duration: number,
  easing: EasingFunction | EasingFunctionFactory,
): Promise<void> {
  return new Promise((resolve) => {
    value.value = withTiming(target, { duration, easing }, () => {
      'worklet';
      scheduleOnRN(resolve);
    });
  });
}
