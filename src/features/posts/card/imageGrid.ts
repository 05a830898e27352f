export const GRID_GAP = 4;
export const MAX_GRID_IMAGES = 9;

/**
 * The width that the grid can't use: the avatar with its margin, and the card's padding on both
 * sides.
 */
const BESIDE_GRID = 52 + 36;

export function getImageGridColumns(count: number): number {
  if (count <= 1) return 1;
  return count === 2 || count === 4 ? 2 : 3;
}

/** Returns the expected width of a grid before its first layout. */
export function getEstimatedGridWidth(windowWidth: number): number {
  return Math.max(0, windowWidth - BESIDE_GRID) || windowWidth;
}
