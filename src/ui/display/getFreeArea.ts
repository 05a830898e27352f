import type { EdgeInsets } from 'react-native-safe-area-context';

const MARGIN = 8;

type Size = { width: number; height: number };

/** Returns the part of the window that a floating panel can use, without the system's bars. */
export function getFreeArea(window: Size, insets: EdgeInsets) {
  return {
    left: insets.left + MARGIN,
    top: insets.top + MARGIN,
    right: window.width - insets.right - MARGIN,
    bottom: window.height - insets.bottom - MARGIN,
  };
}
