type Page<Row> = { items: readonly Row[]; pageSize?: number };

/** Whether a list contains a matching row. Loads pages until the row is found or the list ends. */
export async function isListed<Row>(
  isMatch: (row: Row) => boolean,
  loadPage: (lastRow: Row | undefined) => Promise<Page<Row>>,
): Promise<boolean> {
  let lastRow: Row | undefined;
  let hasMore: boolean;
  do {
    const { items, pageSize = 1 } = await loadPage(lastRow);
    if (items.some(isMatch)) return true;
    const next = items.at(-1);
    // If a page ends with the same row as the previous one, all later pages would be the same.
    hasMore =
      next !== undefined &&
      items.length >= pageSize &&
      JSON.stringify(next) !== JSON.stringify(lastRow);
    lastRow = next;
  } while (hasMore);
  return false;
}
