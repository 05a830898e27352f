import { showFailure } from '@/platform/server/showFailure';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { createTickets } from '@/shared/util/timing';
import { loadRows } from './loadRows';

/** One answer of a list endpoint. */
export type CursorPage<Row> = { items: Row[]; pageSize: number };

export type CursorPagerOptions<Row, Cursor, Args extends unknown[]> = {
  /** Asks for the page after the cursor; without one, for the first page. */
  loadData: (cursor: Cursor | undefined, ...args: Args) => Promise<CursorPage<Row>>;
  getCursor: (lastRow: Row) => Cursor | undefined;
  errorMessagePrefix: string;
  requestDebounceMs: number;
  /** A refresh leaves the rows until the new ones are there, and for good when it fails. */
  keepsRows: boolean;
};

export type PagedRows<Row> = {
  data: Row[];
  loading: boolean;
  hasMore: boolean;
  /** The newest request brought nothing. */
  hasFailed: boolean;
};

export type RenewOptions<Row, Cursor> = {
  /** Takes the place of the list's own loader, which may tell of a failure. */
  loadData?: (cursor: Cursor | undefined) => Promise<CursorPage<Row>>;
  /** The cursor whose page begins with the row. Without it newer rows come along. */
  getStart?: (firstRow: Row) => Cursor;
};

/** So many rows above and below the reader's place are read again at a time. */
const ROWS_AROUND_PLACE = 30;
/** Rows of an earlier visit that are nearer than this may soon be seen. */
const ROWS_IN_REACH = 10;

/**
 * The rules of a list that is read page by page. Only the newest request counts: what an overtaken
 * one brings is dropped, and whoever awaits a refresh gets the outcome of the newest one.
 */
export function createCursorPager<Row, Cursor, Args extends unknown[]>(
  getOptions: () => CursorPagerOptions<Row, Cursor, Args>,
  onChange: (rows: PagedRows<Row>) => void,
) {
  let rows: PagedRows<Row> = { data: [], loading: false, hasMore: true, hasFailed: false };
  let refreshArgs = [] as unknown[] as Args;
  const takeTicket = createTickets();
  let hasAsked = false;
  let debounce: ReturnType<typeof setTimeout> | undefined;
  let refreshing: PromiseDefer<CursorPage<Row>> | undefined;
  /** The user has changed rows since the newest page was asked for, which may lack that. */
  let isTouched = false;
  const takeRenewTicket = createTickets();
  let renewOptions: RenewOptions<Row, Cursor> = {};
  /** The rows above this index have yet to be read again. */
  let outdatedEnd = 0;
  /** The index of the first row in sight, where the screen tells it. */
  let place: number | undefined;
  /** Around which place rows are being read again. */
  let renewedPlace: number | undefined;

  const change = (changes: Partial<PagedRows<Row>>) => {
    rows = { ...rows, ...changes };
    onChange(rows);
    // What is just being read again may lack this change.
    void renewRows();
  };

  /**
   * Reads the rows around the reader's place again and puts them there at once. Those further down
   * are dropped: they are loaded like any others when the reader comes to them.
   */
  const renewRows = async () => {
    const isNewest = takeRenewTicket();
    // The list may have become shorter since.
    const at = Math.max(0, Math.min(place ?? 0, rows.data.length - 1));
    renewedPlace = undefined;
    if (rows.loading || outdatedEnd <= Math.max(0, at - ROWS_IN_REACH)) return;
    renewedPlace = at;
    const { data } = rows;
    const { getCursor, loadData } = getOptions();
    const renewData = renewOptions.loadData ?? ((cursor) => loadData(cursor, ...refreshArgs));
    const from = Math.max(0, at - ROWS_AROUND_PLACE);
    const end = place === undefined ? data.length : at + ROWS_AROUND_PLACE;
    const above = data[from - 1];
    const [first] = data;
    let page: CursorPage<Row>;
    try {
      page = await loadRows({
        loadData: async (cursor) => (isNewest() ? renewData(cursor) : NO_ROWS),
        getCursor,
        cursor: above ? getCursor(above) : first && renewOptions.getStart?.(first),
        count: Math.min(end, data.length) - from,
      });
    } catch (error) {
      console.debug('[createCursorPager] reading the rows again failed', error);
      if (isNewest()) outdatedEnd = 0; // what is known stays until the next visit
      return;
    }
    if (!isNewest()) return;
    outdatedEnd = from;
    const known = new Map(data.map((row) => [JSON.stringify(row), row]));
    const renewed = page.items.map((row) => known.get(JSON.stringify(row)) ?? row);
    change({
      hasFailed: false,
      data: [...data.slice(0, from), ...renewed],
      hasMore: mayHaveMore(page),
    });
  };

  const start = (cursor: Cursor | undefined) => {
    hasAsked = true;
    clearTimeout(debounce);
    debounce = setTimeout(load, getOptions().requestDebounceMs, takeTicket(), cursor);
  };

  const load = async (isNewest: () => boolean, cursor: Cursor | undefined) => {
    let page: CursorPage<Row>;
    try {
      do {
        isTouched = false;
        page = await getOptions().loadData(cursor, ...refreshArgs);
      } while (isTouched && cursor == null && isNewest());
    } catch (error) {
      if (isNewest()) fail(error, cursor);
      return;
    }
    if (isNewest()) accept(page, cursor);
  };

  const accept = (page: CursorPage<Row>, cursor: Cursor | undefined) => {
    const { items } = page;
    if (cursor == null) outdatedEnd = 0;
    change({
      loading: false,
      hasFailed: false,
      data: cursor == null ? items : [...rows.data, ...items],
      hasMore: mayHaveMore(page),
    });
    takeRefreshing()?.resolve(page);
  };

  const fail = (error: unknown, cursor: Cursor | undefined) => {
    const { errorMessagePrefix } = getOptions();
    // Rows that outlived a failed refresh can still be read to their end.
    const isReadable = cursor == null && rows.data.length > 0;
    // The user has just heard of the failure, and may try again.
    if (cursor == null) outdatedEnd = 0;
    change({ loading: false, hasFailed: true, hasMore: isReadable && rows.hasMore });
    console.debug(errorMessagePrefix, error);
    showFailure(`${errorMessagePrefix}: `, error);
    takeRefreshing()?.reject(error);
  };

  const takeRefreshing = () => {
    const taken = refreshing;
    refreshing = undefined;
    return taken;
  };

  const refresh = (...args: Args): void => {
    refreshArgs = args;
    change(getOptions().keepsRows ? { loading: true } : { data: [], loading: true, hasMore: true });
    start(undefined);
  };

  return {
    refresh,
    refreshAsync: (...args: Args) => {
      refreshing ??= new PromiseDefer();
      const { promise } = refreshing;
      refresh(...args);
      return promise;
    },
    /** The first page, unless the screen has asked for it already. */
    loadFirst: (): void => {
      if (!hasAsked) refresh(...refreshArgs);
    },
    loadMore: (): void => {
      const lastRow = rows.data.at(-1);
      if (rows.loading || !rows.hasMore || !lastRow) return;
      change({ loading: true });
      start(getOptions().getCursor(lastRow));
    },
    /** For a list that comes back into sight: what is known stays until the newest is there. */
    renew: (options: RenewOptions<Row, Cursor> = {}): void => {
      renewOptions = options;
      outdatedEnd = Number.POSITIVE_INFINITY;
      void renewRows();
    },
    /** Only a list that tells where its reader is can be renewed in parts. */
    notePlace: (index: number): void => {
      place = index;
      const isRenewedHere =
        renewedPlace !== undefined && Math.abs(index - renewedPlace) <= ROWS_IN_REACH;
      if (!isRenewedHere) void renewRows();
    },
    removeItem: (isRemoved: (row: Row) => boolean): void => {
      isTouched = true;
      const data = rows.data.filter((row) => !isRemoved(row));
      // With the last row goes the place where the next page begins.
      const isUsedUp = data.length === 0 && rows.data.length > 0 && rows.hasMore && !rows.loading;
      change({ data });
      if (isUsedUp) refresh(...refreshArgs);
    },
    updateItem: (isMeant: (row: Row) => boolean, update: (row: Row) => Row): void => {
      isTouched = true;
      change({ data: rows.data.map((row) => (isMeant(row) ? update(row) : row)) });
    },
  };
}

const NO_ROWS = { items: [], pageSize: 0 };

function mayHaveMore({ items, pageSize }: CursorPage<unknown>): boolean {
  return items.length > 0 && items.length >= pageSize;
}
