import type { LayoutRectangle } from 'react-native';
import type { EdgeInsets } from 'react-native-safe-area-context';
import { getFreeArea } from './getFreeArea';

export type TooltipPlacement = 'top' | 'bottom';
type Size = Pick<LayoutRectangle, 'width' | 'height'>;

export const TOOLTIP_ARROW_SIZE = 10;
const ANCHOR_GAP = 8;

export type TooltipPosition = {
  left: number;
  top: number;
  side: TooltipPlacement;
  /** The distance from the bubble's left edge to the middle of its arrow. */
  arrowCenter: number;
};

/**
 * Returns the bubble's position. The bubble is on the side given by `placement`, unless it fits
 * only on the opposite side.
 */
export function resolveTooltipPosition(
  anchor: LayoutRectangle,
  bubble: Size,
  window: Size,
  insets: EdgeInsets,
  placement: TooltipPlacement,
): TooltipPosition {
  const area = getFreeArea(window, insets);
  const above = anchor.y - ANCHOR_GAP - bubble.height;
  const below = anchor.y + anchor.height + ANCHOR_GAP;
  const fitsAbove = above >= area.top;
  const fitsBelow = below + bubble.height <= area.bottom;
  const wantsTop = placement === 'top';
  const side = (wantsTop ? fitsAbove || !fitsBelow : fitsAbove && !fitsBelow) ? 'top' : 'bottom';

  const center = anchor.x + anchor.width / 2;
  const rightmost = area.right - bubble.width;
  const left = Math.max(area.left, Math.min(center - bubble.width / 2, rightmost));
  return { left, top: side === 'top' ? above : below, side, arrowCenter: center - left };
}
