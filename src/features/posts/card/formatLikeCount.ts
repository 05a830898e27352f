/** Returns a short text that fits below the heart, or an empty one if there are no likes. */
export function formatLikeCount(count: number): string {
  if (count <= 0) return '';
  if (count < 100) return String(count);
  if (count < 1000) return '99+';
  if (count < 10_000) return '999+';
  return count < 100_000 ? '1W+' : '10W+';
}
