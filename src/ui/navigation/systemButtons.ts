import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardState } from '@/ui/keyboard/keyboard';

/** The largest bottom inset of a gesture line. Three buttons take more. */
const GESTURE_LINE_MAX = 40;

/** Returns the height of the system's three buttons, which hide the content behind them, or 0. */
export function getSystemButtonsHeight(bottomInset: number): number {
  return bottomInset > GESTURE_LINE_MAX ? bottomInset : 0;
}

/**
 * Returns the bottom inset, or 0 while the keyboard is open, because it covers the system's bar.
 */
export function useBottomInset(): number {
  const { bottom } = useSafeAreaInsets();
  const isKeyboardOpen = useKeyboardState((state) => state.isVisible);
  return isKeyboardOpen ? 0 : bottom;
}

/** Returns the padding that keeps the buttons at the end of a page away from the system's. */
export function useBottomPadding(minimum: number, { isPageClear = false } = {}): number {
  const bottom = useBottomInset();
  const systemButtons = getSystemButtonsHeight(bottom);
  // `makePage` already keeps some pages clear of the system's buttons.
  return Math.max(bottom - systemButtons, minimum) + (isPageClear ? 0 : systemButtons);
}
