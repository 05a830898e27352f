import { PAGINATION_CONFIG } from '@/shared/config/pagination';

type Paging<Row> = {
  /** Returns the time of a row, which must be unique in the list. */
  timeOf: (row: Row) => number;
  /** The time of the last row that the app has loaded. */
  cursor: string | undefined;
  pageSize?: number;
  oldestFirst?: boolean;
};

/** Returns one page of a list, newest rows first unless `oldestFirst` is set. */
export function pageByTime<Row>(
  rows: readonly Row[],
  {
    timeOf,
    cursor,
    pageSize = PAGINATION_CONFIG.DEFAULT_PAGE_SIZE,
    oldestFirst = false,
  }: Paging<Row>,
): { items: Row[]; pageSize: number } {
  const order = oldestFirst ? 1 : -1;
  const items = rows
    .filter((row) => !cursor || (timeOf(row) - Number(cursor)) * order > 0)
    .sort((a, b) => (timeOf(a) - timeOf(b)) * order)
    .slice(0, pageSize);
  return { items, pageSize };
}
