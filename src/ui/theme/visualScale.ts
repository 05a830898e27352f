/** Sizes of icons and fixed boxes go through here. A phone, and a browser showing one, draws them 1:1. */
export function vs(size: number): number {
  return size;
}

export function isWebVisualScaleEnabled(): boolean {
  return false;
}
