/** Adds the count to the label if the server has sent a valid one. */
export function formatSubTabLabel(label: string, count: unknown): string {
  const isCount = typeof count === 'number' && Number.isFinite(count) && count >= 0;
  return isCount ? `${label}（${Math.floor(count)}）` : label;
}
