/** Returns "03:00" for 180. An hour or more stays in minutes. */
export function formatDuration(seconds: number): string {
  return [Math.floor(seconds / 60), seconds % 60]
    .map((part) => String(part).padStart(2, '0'))
    .join(':');
}
