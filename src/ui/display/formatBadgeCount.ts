export function formatBadgeCount(count: number, maxCount = 99): string {
  return count > maxCount ? `${maxCount}+` : String(count);
}
