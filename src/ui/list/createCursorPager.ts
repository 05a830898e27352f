import { showFailure } from '@/platform/server/showFailure';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { createTickets } from '@/shared/util/timing';
import { createRenewal, type RenewOptions } from './createRenewal';
import { mayHaveMore } from './mayHaveMore';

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
  /** Only there once the next page has failed: a list at its end would ask for it on and on. */
  retryMore?: () => void;
};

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

  const change = (changes: Partial<PagedRows<Row>>) => {
    rows = { ...rows, ...changes };
    onChange(rows);
    renewal.goOn();
  };

  const tell = (error: unknown) => {
    const { errorMessagePrefix } = getOptions();
    console.debug(errorMessagePrefix, error);
    showFailure(error, (reason) => `${errorMessagePrefix}: ${reason}`);
  };

  const renewal = createRenewal<Row, Cursor>({
    getRows: () => rows,
    loadData: async (cursor) => {
      try {
        return await getOptions().loadData(cursor, ...refreshArgs);
      } catch (error) {
        tell(error);
        throw error;
      }
    },
    getCursor: (lastRow) => getOptions().getCursor(lastRow),
    onRenewed: (data, hasMore) => {
      const { retryMore } = rows;
      change({ data, hasMore, hasFailed: false, retryMore: undefined });
      // The line is back, and a list asks only once for what follows the rows that it has.
      if (retryMore) loadMore();
    },
  });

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
      if (!page) throw new Error('没有收到数据'); // a server may answer with nothing
    } catch (error) {
      if (isNewest()) fail(error, cursor);
      return;
    }
    if (isNewest()) accept(page, cursor);
  };

  const accept = (page: CursorPage<Row>, cursor: Cursor | undefined) => {
    const { items } = page;
    const last = items.at(-1);
    // A page that doesn't advance the cursor repeats earlier rows, and so would every later page.
    const isRepeated = last !== undefined && getOptions().getCursor(last) === cursor;
    if (cursor == null) renewal.end();
    change({
      loading: false,
      hasFailed: false,
      data: cursor == null ? items : isRepeated ? rows.data : [...rows.data, ...items],
      hasMore: mayHaveMore(page) && !isRepeated,
      retryMore: undefined,
    });
    takeRefreshing()?.resolve(page);
  };

  const fail = (error: unknown, cursor: Cursor | undefined) => {
    // Rows that outlived a failed refresh can still be read to their end.
    const isReadable = cursor == null && rows.data.length > 0;
    // The user has just heard of the failure, and may try again.
    if (cursor == null) renewal.end();
    change({
      loading: false,
      hasFailed: true,
      hasMore: isReadable && rows.hasMore,
      retryMore: cursor == null ? rows.retryMore : retryMore,
    });
    tell(error);
    takeRefreshing()?.reject(error);
  };

  const takeRefreshing = () => {
    const taken = refreshing;
    refreshing = undefined;
    return taken;
  };

  const refresh = (...args: Args): void => {
    refreshArgs = args;
    change(
      getOptions().keepsRows
        ? { loading: true }
        : { data: [], loading: true, hasMore: true, retryMore: undefined },
    );
    start(undefined);
  };

  const loadMore = (): void => {
    const lastRow = rows.data.at(-1);
    if (rows.loading || !rows.hasMore || !lastRow) return;
    change({ loading: true });
    start(getOptions().getCursor(lastRow));
  };

  const retryMore = (): void => {
    if (rows.loading) return;
    change({ hasMore: true, retryMore: undefined });
    loadMore();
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
    loadMore,
    /** For a list that comes back into sight: what is known stays until the newest is there. */
    renew: (options: RenewOptions<Row, Cursor> = {}): void => renewal.begin(options),
    /** Only a list that tells where its reader is can be renewed in parts. */
    notePlace: renewal.notePlace,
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
