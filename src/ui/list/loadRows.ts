import type { CursorPage } from './createCursorPager';

type LoadRowsOptions<Row, Cursor> = {
  loadData: (cursor: Cursor | undefined) => Promise<CursorPage<Row>>;
  getCursor: (lastRow: Row) => Cursor | undefined;
  /** The rows after it are asked for; without one, the first. */
  cursor?: Cursor;
  count: number;
};

/**
 * Reads page by page until there are as many rows as asked for, so that a list that is read again
 * reaches as far as before. The answer is like that to one request for a long page.
 */
export async function loadRows<Row, Cursor>(
  options: LoadRowsOptions<Row, Cursor>,
): Promise<CursorPage<Row>> {
  const { items, pageSize } = await options.loadData(options.cursor);
  const last = items.at(-1);
  if (!last || items.length < pageSize || items.length >= options.count) return { items, pageSize };
  const cursor = options.getCursor(last);
  const rest = await loadRows({ ...options, cursor, count: options.count - items.length });
  return { items: [...items, ...rest.items], pageSize: items.length + rest.pageSize };
}
