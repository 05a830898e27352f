import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardState } from '@/ui/keyboard/keyboard';

/**
 * A bottom inset up to this height belongs to a gesture line. A larger one belongs to Android's
 * three navigation buttons.
 */
const GESTURE_LINE_MAX = 40;

/** Returns the height of Android's three navigation buttons, or 0 if there are none. */
export function getSystemButtonsHeight(bottomInset: number): number {
  return bottomInset > GESTURE_LINE_MAX ? bottomInset : 0;
}

/** Returns the bottom inset, or 0 while the keyboard covers it. A floating keyboard doesn't. */
export function useBottomInset(): number {
  const { bottom } = useSafeAreaInsets();
  const isCovered = useKeyboardState((state) => state.height > 0);
  return isCovered ? 0 : bottom;
}

/**
 * Returns the bottom padding that keeps a page's last buttons away from the system's navigation
 * bar. `isAboveSystemButtons` means that `makePage` already keeps the page clear of Android's three buttons.
 */
export function useBottomPadding(minimum: number, { isAboveSystemButtons = false } = {}): number {
  const bottom = useBottomInset();
  const buttonsHeight = getSystemButtonsHeight(bottom);
  return Math.max(bottom - buttonsHeight, minimum) + (isAboveSystemButtons ? 0 : buttonsHeight);
}
