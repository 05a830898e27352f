import {
  type EasingFunction,
  type EasingFunctionFactory,
  type SharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

/** Ends when the value has arrived, or was stopped on its way. */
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
