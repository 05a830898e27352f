import type { EdgeInsets } from 'react-native-safe-area-context';

const MARGIN = 8;

type Size = { width: number; height: number };

/** Where a floating panel may lie: on Android the window reaches below the system's bars. */
export function getFreeArea(window: Size, insets: EdgeInsets) {
  return {
    left: insets.left + MARGIN,
    top: insets.top + MARGIN,
    right: window.width - insets.right - MARGIN,
    bottom: window.height - insets.bottom - MARGIN,
  };
}
