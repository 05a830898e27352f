/** Scales the sizes of icons and fixed boxes. Currently returns every size unchanged. */
export function vs(size: number): number {
  return size;
}

export function isWebVisualScaleEnabled(): boolean {
  return false;
}
