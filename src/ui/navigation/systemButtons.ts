import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardState } from '@/ui/keyboard/keyboard';

/** A gesture line takes no more of the bottom inset. */
const GESTURE_LINE_MAX = 40;

/** What of a bottom inset the system's three buttons take: they cover whatever lies below them. */
export function getSystemButtonsHeight(bottomInset: number): number {
  return bottomInset > GESTURE_LINE_MAX ? bottomInset : 0;
}

/** The bottom inset for what moves up with the keyboard, which then lies over the system's own. */
export function useBottomInset(): number {
  const { bottom } = useSafeAreaInsets();
  const isKeyboardOpen = useKeyboardState((state) => state.isVisible);
  return isKeyboardOpen ? 0 : bottom;
}

/** Below the buttons at the foot of a page, so that they don't touch the system's. */
export function useFootPadding(least: number, { isPageClear = false } = {}): number {
  const bottom = useBottomInset();
  const systemButtons = getSystemButtonsHeight(bottom);
  // `makePage` keeps some pages clear of them already.
  return Math.max(bottom - systemButtons, least) + (isPageClear ? 0 : systemButtons);
}
