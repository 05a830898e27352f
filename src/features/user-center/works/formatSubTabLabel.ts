/** Takes the count as the server sent it; one that is none is left out. */
export function formatSubTabLabel(label: string, count: unknown): string {
  const isCount = typeof count === 'number' && Number.isFinite(count) && count >= 0;
  return isCount ? `${label}（${Math.floor(count)}）` : label;
}
