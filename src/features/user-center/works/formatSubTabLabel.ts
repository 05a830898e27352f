/** Adds the server's count to the label, unless the value isn't a valid count. */
export function formatSubTabLabel(label: string, count: unknown): string {
  const isCount = typeof count === 'number' && Number.isFinite(count) && count >= 0;
  return isCount ? `${label}（${Math.floor(count)}）` : label;
}
