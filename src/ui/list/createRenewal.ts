import { createTickets } from '@/shared/util/timing';
import type { CursorPage, PagedRows } from './createCursorPager';
import { mayHaveMore } from './mayHaveMore';

export type RenewOptions<Row, Cursor> = {
  /** Takes the place of the list's own loader, which may tell of a failure. */
  loadData?: (cursor: Cursor | undefined) => Promise<CursorPage<Row>>;
  /** The cursor whose page begins with the row. Without it newer rows come along. */
  getStart?: (firstRow: Row) => Cursor;
};

type RenewedList<Row, Cursor> = {
  getRows: () => PagedRows<Row>;
  loadData: (cursor: Cursor | undefined) => Promise<CursorPage<Row>>;
  getCursor: (lastRow: Row) => Cursor | undefined;
  onRenewed: (data: Row[], hasMore: boolean) => void;
};

/** So many rows above and below the reader's place are read again at a time. */
const ROWS_AROUND_PLACE = 30;
/** Outdated rows that are nearer than this may soon be seen. */
const ROWS_IN_REACH = 10;

/**
 * Reads again what a list has held for a while: the rows around the reader's place, and those above
 * once the reader comes near. Those further down are dropped and loaded like any others.
 */
export function createRenewal<Row, Cursor>(list: RenewedList<Row, Cursor>) {
  const takeTicket = createTickets();
  let options: RenewOptions<Row, Cursor> = {};
  /** The rows above this index have yet to be read again. */
  let outdatedEnd = 0;
  /** The index of the first row in sight, where the screen tells it. */
  let place: number | undefined;
  /** Around which place rows are being read. */
  let readPlace: number | undefined;

  const read = async () => {
    const isNewest = takeTicket();
    const { data, loading } = list.getRows();
    // The list may have become shorter since.
    const at = Math.max(0, Math.min(place ?? 0, data.length - 1));
    readPlace = undefined;
    if (loading || outdatedEnd <= Math.max(0, at - ROWS_IN_REACH)) return;
    readPlace = at;
    const from = Math.max(0, at - ROWS_AROUND_PLACE);
    const end = place === undefined ? data.length : Math.min(at + ROWS_AROUND_PLACE, data.length);
    const above = data[from - 1];
    const [first] = data;
    const loadData = options.loadData ?? list.loadData;
    let cursor = above ? list.getCursor(above) : first && options.getStart?.(first);
    const renewed: Row[] = [];
    let hasMore: boolean;
    try {
      do {
        const page = await loadData(cursor);
        if (!isNewest()) return;
        renewed.push(...page.items);
        hasMore = mayHaveMore(page);
        const last = renewed.at(-1);
        cursor = last && list.getCursor(last);
      } while (hasMore && renewed.length < end - from);
    } catch (error) {
      console.debug('[createRenewal] reading the rows again failed', error);
      if (isNewest()) outdatedEnd = 0; // what is known stays until the next visit
      return;
    }
    outdatedEnd = from;
    const known = new Map(data.map((row) => [JSON.stringify(row), row]));
    const rows = renewed.map((row) => known.get(JSON.stringify(row)) ?? row);
    list.onRenewed([...data.slice(0, from), ...rows], hasMore);
  };

  return {
    begin: (newOptions: RenewOptions<Row, Cursor>): void => {
      options = newOptions;
      outdatedEnd = Number.POSITIVE_INFINITY;
      void read();
    },
    /** For after each change of the list: what is just being read may lack it. */
    goOn: (): void => void read(),
    /** For a list that is loaded anew from its first row. */
    end: (): void => {
      outdatedEnd = 0;
    },
    notePlace: (index: number): void => {
      place = index;
      const isReadHere = readPlace !== undefined && Math.abs(index - readPlace) <= ROWS_IN_REACH;
      if (!isReadHere) void read();
    },
  };
}
