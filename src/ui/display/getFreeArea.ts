import type { EdgeInsets } from 'react-native-safe-area-context';

const MARGIN = 8;

type Size = { width: number; height: number };

/**
 * Returns the edges of the area for floating panels, which excludes the system bars and a margin.
 */
export function getFreeArea(window: Size, insets: EdgeInsets) {
  return {
    left: insets.left + MARGIN,
    top: insets.top + MARGIN,
    right: window.width - insets.right - MARGIN,
    bottom: window.height - insets.bottom - MARGIN,
  };
}
