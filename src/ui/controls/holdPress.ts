import { Platform, type ViewStyle } from 'react-native';
import { create } from 'zustand';
import { FN_NOOP } from '@/shared/util/timing';

/** Props of a control that the user holds down. Moving the finger doesn't end the hold. */
export const HOLD_PRESS_PROPS = {
  // Without these handlers, a browser ignores short presses and opens its own menu after long ones.
  onPress: FN_NOOP,
  onLongPress: FN_NOOP,
  blockNativeResponder: true,
  cancelable: false,
  /** Larger than any screen. */
  pressRetentionOffset: 10_000,
};

/** Keeps a browser from scrolling or selecting the label during the hold. */
export const HOLD_PRESS_STYLE = Platform.select({
  web: { touchAction: 'none', userSelect: 'none' },
}) as ViewStyle | undefined;

/** Whether the user is holding a `BreathingCircleButton`. */
export const useHold = create(() => ({ isHolding: false }));
