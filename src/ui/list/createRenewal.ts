import { createInvalidator } from '@/shared/util/timing';
import type { CursorPage, PagedRows } from './createCursorPager';
import { mayHaveMore } from './mayHaveMore';

export type RenewOptions<Row, Cursor> = {
  /** Replaces the list's own loader, for callers that don't want its error messages. */
  loadData?: (cursor: Cursor | undefined) => Promise<CursorPage<Row>>;
  /**
   * Returns the cursor of the page that starts with `firstRow`, the first row of the list. Without
   * `getStart`, rows that the server has added above it are loaded as well.
   */
  getStart?: (firstRow: Row) => Cursor;
};

type RenewedList<Row, Cursor> = {
  getRows: () => PagedRows<Row>;
  loadData: (cursor: Cursor | undefined) => Promise<CursorPage<Row>>;
  getCursor: (lastRow: Row) => Cursor | undefined;
  onRenewed: (data: Row[], hasMore: boolean) => void;
};

/** How many rows are reloaded on each side of the reader's position. */
const ROWS_AROUND_POSITION = 30;
/** Outdated rows are reloaded once they are within this many rows of the first visible row. */
const ROWS_IN_REACH = 10;

/**
 * Reloads the rows of a list, because they may be outdated. If the screen reports the first visible
 * row, only the rows around it are reloaded at once. Earlier rows are reloaded when the user
 * scrolls up to them. Later rows are removed, and load again when the user scrolls down. Without
 * this report, all rows are reloaded.
 */
export function createRenewal<Row, Cursor>(list: RenewedList<Row, Cursor>) {
  const invalidateEarlier = createInvalidator();
  let options: RenewOptions<Row, Cursor> = {};
  /** Rows above this index still have to be reloaded. */
  let outdatedEnd = 0;
  /** The index of the first visible row, if the screen reports it. */
  let position: number | undefined;
  /** The position around which rows are being reloaded. */
  let reloadingPosition: number | undefined;

  /** Loads at least `count` rows, unless the list ends or a newer reload starts. */
  const loadRows = async (start: Cursor | undefined, count: number, isNewest: () => boolean) => {
    const loadData = options.loadData ?? list.loadData;
    const rows: Row[] = [];
    let cursor = start;
    let hasMore: boolean;
    do {
      const page = await loadData(cursor);
      rows.push(...page.items);
      const last = rows.at(-1);
      const next = last && list.getCursor(last);
      hasMore = mayHaveMore(page) && next !== cursor;
      cursor = next;
    } while (isNewest() && hasMore && rows.length < count);
    return { rows, hasMore };
  };

  const reloadOutdated = async () => {
    const isNewest = invalidateEarlier();
    const { data, loading } = list.getRows();
    // The list may have become shorter since the position was reported.
    const index = Math.max(0, Math.min(position ?? 0, data.length - 1));
    reloadingPosition = undefined;
    if (loading || outdatedEnd <= Math.max(0, index - ROWS_IN_REACH)) return;
    reloadingPosition = index;
    const from = Math.max(0, index - ROWS_AROUND_POSITION);
    const end =
      position === undefined ? data.length : Math.min(index + ROWS_AROUND_POSITION, data.length);
    const above = data[from - 1];
    const [first] = data;
    const start = above ? list.getCursor(above) : first && options.getStart?.(first);
    const renewed = await loadRows(start, end - from, isNewest).catch((error) => {
      console.debug('[createRenewal] reading the rows again failed', error);
      if (isNewest()) outdatedEnd = 0; // keeps the old rows until the next `begin`
    });
    if (!renewed || !isNewest()) return;
    outdatedEnd = from;
    const known = new Map(data.map((row) => [JSON.stringify(row), row]));
    const rows = renewed.rows.map((row) => known.get(JSON.stringify(row)) ?? row);
    list.onRenewed([...data.slice(0, from), ...rows], renewed.hasMore);
  };

  return {
    begin: (newOptions: RenewOptions<Row, Cursor>): void => {
      options = newOptions;
      outdatedEnd = Number.POSITIVE_INFINITY;
      void reloadOutdated();
    },
    /**
     * Restarts the reload after each change of the list, because rows that have already been
     * requested may not include the change.
     */
    resume: (): void => void reloadOutdated(),
    /** Called when a refresh starts or fails. */
    end: (): void => {
      outdatedEnd = 0;
    },
    reportPosition: (index: number): void => {
      position = index;
      const isReloadingNearby =
        reloadingPosition !== undefined && Math.abs(index - reloadingPosition) <= ROWS_IN_REACH;
      if (!isReloadingNearby) void reloadOutdated();
    },
  };
}
