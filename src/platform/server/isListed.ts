type Page<Row> = { items: readonly Row[]; pageSize?: number };

/** Whether a list contains a matching row. Loads pages until the row is found or the list ends. */
export async function isListed<Row>(
  isMatch: (row: Row) => boolean,
  loadPage: (lastRow: Row | undefined) => Promise<Page<Row>>,
): Promise<boolean> {
  let lastRow: Row | undefined;
  do {
    const { items, pageSize = 1 } = await loadPage(lastRow);
    if (items.some(isMatch)) return true;
    lastRow = items.length < pageSize ? undefined : items.at(-1);
  } while (lastRow);
  return false;
}
