/** "03:00"; an hour and more stays in minutes. */
export function formatDuration(seconds: number): string {
  return [Math.floor(seconds / 60), seconds % 60]
    .map((part) => String(part).padStart(2, '0'))
    .join(':');
}
