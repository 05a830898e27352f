import type { LayoutRectangle } from 'react-native';

export type TooltipPlacement = 'top' | 'bottom';
type Size = Pick<LayoutRectangle, 'width' | 'height'>;

export const TOOLTIP_ARROW_SIZE = 10;
const ANCHOR_GAP = 8;
const WINDOW_MARGIN = 8;

export type TooltipPosition = {
  left: number;
  top: number;
  side: TooltipPlacement;
  /** The middle of the arrow, from the left edge of the bubble. */
  arrowCenter: number;
};

/** The bubble changes sides only for a side that has the room which the wanted one lacks. */
export function resolveTooltipPosition(
  anchor: LayoutRectangle,
  bubble: Size,
  window: Size,
  placement: TooltipPlacement,
): TooltipPosition {
  const above = anchor.y - ANCHOR_GAP - bubble.height;
  const below = anchor.y + anchor.height + ANCHOR_GAP;
  const fitsAbove = above >= WINDOW_MARGIN;
  const fitsBelow = below + bubble.height <= window.height - WINDOW_MARGIN;
  const wantsTop = placement === 'top';
  const side = (wantsTop ? fitsAbove || !fitsBelow : fitsAbove && !fitsBelow) ? 'top' : 'bottom';

  const center = anchor.x + anchor.width / 2;
  const rightmost = window.width - WINDOW_MARGIN - bubble.width;
  const left = Math.max(WINDOW_MARGIN, Math.min(center - bubble.width / 2, rightmost));
  return { left, top: side === 'top' ? above : below, side, arrowCenter: center - left };
}
