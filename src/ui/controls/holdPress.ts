import { Platform, type ViewStyle } from 'react-native';
import { FN_NOOP } from '@/shared/util/timing';

/** For a control that is held: only a lifted finger ends the hold, not one that drifts. */
export const HOLD_PRESS_PROPS = {
  // Without these a browser drops short presses and opens its own menu after long ones.
  onPress: FN_NOOP,
  onLongPress: FN_NOOP,
  blockNativeResponder: true,
  cancelable: false,
  /** Farther than any finger gets. */
  pressRetentionOffset: 10_000,
};

/** A browser would scroll along with a drifting finger and select the label of a long press. */
export const HOLD_PRESS_STYLE = Platform.select({
  web: { touchAction: 'none', userSelect: 'none' },
}) as ViewStyle | undefined;
