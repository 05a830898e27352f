export const GRID_GAP = 4;
export const MAX_GRID_IMAGES = 9;

/** The avatar with its margin, and the card's inner spacing at both sides. */
const BESIDE_GRID = 52 + 36;

export function getImageGridColumns(count: number): number {
  if (count <= 1) return 1;
  return count === 2 || count === 4 ? 2 : 3;
}

/** The width of a grid that has not been laid out yet. */
export function getEstimatedGridWidth(windowWidth: number): number {
  return Math.max(0, windowWidth - BESIDE_GRID) || windowWidth;
}
