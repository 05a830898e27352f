import type { LayoutRectangle } from 'react-native';
import type { EdgeInsets } from 'react-native-safe-area-context';

export type TourSide = 'top' | 'bottom' | 'left' | 'right';

export const TOUR_TOOLTIP_WIDTH = 300;
export const TOUR_TOOLTIP_TRIANGLE_SIZE = 10;

const TOUR_TOOLTIP_OFFSET = 8;
const TARGET_GAP = TOUR_TOOLTIP_OFFSET + TOUR_TOOLTIP_TRIANGLE_SIZE;
const SIDE_MARGIN = 16;
const VERTICAL_MARGIN = 8;

const OPPOSITE: Record<TourSide, TourSide> = {
  top: 'bottom',
  bottom: 'top',
  left: 'right',
  right: 'left',
};

type TourCardPlace = {
  left: number;
  top: number;
  /** Null for a card without a target, which is centred on the screen. */
  side: TourSide | null;
  /** The distance from the card's left edge, or from its top if the card is beside the target. */
  arrowOffset: number;
};

type TourCardSurroundings = {
  target: LayoutRectangle | null;
  side: TourSide;
  cardHeight: number;
  screen: { width: number; height: number };
  insets: EdgeInsets;
};

export function placeTourCard(surroundings: TourCardSurroundings): TourCardPlace {
  const { target, side: preferred, cardHeight, screen, insets } = surroundings;
  const clampLeft = (left: number) => {
    const maxLeft = screen.width - insets.right - TOUR_TOOLTIP_WIDTH - SIDE_MARGIN;
    return Math.max(insets.left + SIDE_MARGIN, Math.min(left, maxLeft));
  };
  const clampTop = (top: number) => {
    const maxTop = screen.height - insets.bottom - cardHeight - VERTICAL_MARGIN;
    return Math.max(insets.top + VERTICAL_MARGIN, Math.min(top, maxTop));
  };
  if (!target) {
    const left = clampLeft((screen.width - TOUR_TOOLTIP_WIDTH) / 2);
    return { left, top: clampTop((screen.height - cardHeight) / 2), side: null, arrowOffset: 0 };
  }

  const positions = {
    top: target.y - TARGET_GAP - cardHeight,
    bottom: target.y + target.height + TARGET_GAP,
    left: target.x - TARGET_GAP - TOUR_TOOLTIP_WIDTH,
    right: target.x + target.width + TARGET_GAP,
  };
  const isVertical = (side: TourSide) => side === 'top' || side === 'bottom';
  const hasRoom = (side: TourSide) =>
    (isVertical(side) ? clampTop : clampLeft)(positions[side]) === positions[side];
  const sides: TourSide[] = [preferred, OPPOSITE[preferred], 'bottom', 'top', 'right', 'left'];
  const side = sides.find(hasRoom) ?? preferred;

  if (!isVertical(side)) {
    return {
      left: positions[side],
      top: clampTop(target.y + (target.height - cardHeight) / 2),
      side,
      arrowOffset: Math.max(SIDE_MARGIN, cardHeight / 2 - TOUR_TOOLTIP_TRIANGLE_SIZE),
    };
  }
  const center = target.x + target.width / 2;
  const left = clampLeft(center - TOUR_TOOLTIP_WIDTH / 2);
  const farthest = TOUR_TOOLTIP_WIDTH - SIDE_MARGIN - 2 * TOUR_TOOLTIP_TRIANGLE_SIZE;
  const arrowOffset = Math.min(center - TOUR_TOOLTIP_TRIANGLE_SIZE - left, farthest);
  return {
    left,
    top: clampTop(positions[side]),
    side,
    arrowOffset: Math.max(SIDE_MARGIN, arrowOffset),
  };
}
