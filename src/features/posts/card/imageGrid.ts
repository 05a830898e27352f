export const GRID_GAP = 4;
export const MAX_GRID_IMAGES = 9;

/** The estimated width beside the grid: the avatar and the margins. */
const BESIDE_GRID = 52 + 36;

export function getImageGridColumns(count: number): number {
  if (count <= 1) return 1;
  return count === 2 || count === 4 ? 2 : 3;
}

/** Returns the expected width of a grid before its first layout. */
export function getEstimatedGridWidth(windowWidth: number): number {
  return Math.max(0, windowWidth - BESIDE_GRID) || windowWidth;
}
