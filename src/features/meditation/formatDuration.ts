/** Returns "03:00" for 180 seconds and "60:00" for an hour. */
export function formatDuration(seconds: number): string {
  return [Math.floor(seconds / 60), seconds % 60]
    .map((part) => String(part).padStart(2, '0'))
    .join(':');
}
