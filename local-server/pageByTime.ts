import { PAGINATION_CONFIG } from '@/shared/config/pagination';

type Paging<Row> = {
  /** The time of a row, which no other row of the list shares. */
  timeOf: (row: Row) => number;
  /** The time of the last row that the app has. */
  cursor: string | undefined;
  pageSize?: number;
  oldestFirst?: boolean;
};

/** Gives one page of a list, the newest rows first unless told otherwise. */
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
