import { showFailure } from '@/platform/server/showFailure';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { createInvalidator } from '@/shared/util/timing';
import { createRenewal, type RenewOptions } from './createRenewal';
import { mayHaveMore } from './mayHaveMore';

/** One page of a list endpoint. */
export type CursorPage<Row> = { items: Row[]; pageSize: number };

export type CursorPagerOptions<Row, Cursor, Args extends unknown[]> = {
  /** Loads the page after the cursor. Without a cursor, loads the first page. */
  loadData: (cursor: Cursor | undefined, ...args: Args) => Promise<CursorPage<Row>>;
  getCursor: (lastRow: Row) => Cursor | undefined;
  errorMessagePrefix: string;
  requestDebounceMs: number;
  /** Whether the rows stay during a refresh and after a failed one. */
  keepsRows: boolean;
};

export type PagedRows<Row> = {
  data: Row[];
  loading: boolean;
  hasMore: boolean;
  /** True after a failed refresh or `loadMore`, until a later request succeeds. */
  hasFailed: boolean;
  /**
   * Requests the next page again. Set after that page has failed to load. Until the retry,
   * `hasMore` is false, so that the list doesn't keep requesting the page on its own.
   */
  retryMore?: () => void;
};

/**
 * Loads a list page by page. Responses to all but the latest request are discarded. The promise of
 * an earlier refresh then settles with the latest result.
 */
export function createCursorPager<Row, Cursor, Args extends unknown[]>(
  getOptions: () => CursorPagerOptions<Row, Cursor, Args>,
  onChange: (rows: PagedRows<Row>) => void,
) {
  let rows: PagedRows<Row> = { data: [], loading: false, hasMore: true, hasFailed: false };
  let refreshArgs = [] as unknown[] as Args;
  const invalidateEarlier = createInvalidator();
  let hasRequested = false;
  let debounce: ReturnType<typeof setTimeout> | undefined;
  let pendingRefresh: PromiseDefer<CursorPage<Row>> | undefined;
  /**
   * Whether rows were removed or updated since the latest request, so that its response may be
   * outdated.
   */
  let hasLocalChanges = false;

  const change = (changes: Partial<PagedRows<Row>>) => {
    rows = { ...rows, ...changes };
    onChange(rows);
    renewal.resume();
  };

  const reportFailure = (error: unknown) => {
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
        reportFailure(error);
        throw error;
      }
    },
    getCursor: (lastRow) => getOptions().getCursor(lastRow),
    onRenewed: (data, hasMore) => {
      const { retryMore } = rows;
      change({ data, hasMore, hasFailed: false, retryMore: undefined });
      // Also loads the page that failed before, because the list won't request it again.
      if (retryMore) loadMore();
    },
  });

  const start = (cursor: Cursor | undefined) => {
    hasRequested = true;
    clearTimeout(debounce);
    debounce = setTimeout(load, getOptions().requestDebounceMs, invalidateEarlier(), cursor);
  };

  const load = async (isNewest: () => boolean, cursor: Cursor | undefined) => {
    let page: CursorPage<Row>;
    try {
      do {
        hasLocalChanges = false;
        page = await getOptions().loadData(cursor, ...refreshArgs);
      } while (hasLocalChanges && cursor == null && isNewest());
      if (!page?.items) throw new Error('没有收到数据'); // a server may return no data
    } catch (error) {
      if (isNewest()) fail(error, cursor);
      return;
    }
    if (isNewest()) accept(page, cursor);
  };

  const accept = (page: CursorPage<Row>, cursor: Cursor | undefined) => {
    const { items } = page;
    const last = items.at(-1);
    // If a page doesn't advance the cursor, every further page would repeat the same rows.
    const isLast = last !== undefined && getOptions().getCursor(last) === cursor;
    change({
      loading: false,
      hasFailed: false,
      data: cursor == null ? items : [...rows.data, ...items],
      hasMore: mayHaveMore(page) && !isLast,
      retryMore: undefined,
    });
    takePendingRefresh()?.resolve(page);
  };

  const fail = (error: unknown, cursor: Cursor | undefined) => {
    // After a failed refresh, the list can still load the pages after the rows that it kept.
    const hasKeptRows = cursor == null && rows.data.length > 0;
    // Stops reloading outdated rows in the background, because the user sees the failure and can
    // retry.
    if (cursor == null) renewal.end();
    change({
      loading: false,
      hasFailed: true,
      hasMore: hasKeptRows && rows.hasMore,
      retryMore: cursor == null ? rows.retryMore : retryMore,
    });
    reportFailure(error);
    takePendingRefresh()?.reject(error);
  };

  const takePendingRefresh = () => {
    const taken = pendingRefresh;
    pendingRefresh = undefined;
    return taken;
  };

  const refresh = (...args: Args): void => {
    refreshArgs = args;
    renewal.end();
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
      pendingRefresh ??= new PromiseDefer();
      const { promise } = pendingRefresh;
      refresh(...args);
      return promise;
    },
    /** Loads the first page, unless the screen has already requested it. */
    loadFirst: (): void => {
      if (!hasRequested) refresh(...refreshArgs);
    },
    loadMore,
    /** Reloads a list that is shown again. The current rows stay until the new ones arrive. */
    renew: (options: RenewOptions<Row, Cursor> = {}): void => renewal.begin(options),
    /** Reports the first visible row. Without this, `renew` reloads all rows. */
    reportPosition: renewal.reportPosition,
    removeItem: (isRemoved: (row: Row) => boolean): void => {
      hasLocalChanges = true;
      const data = rows.data.filter((row) => !isRemoved(row));
      // If every loaded row has been removed, there is no cursor for the next page, so the list
      // reloads.
      const isUsedUp = data.length === 0 && rows.data.length > 0 && rows.hasMore && !rows.loading;
      change({ data });
      if (isUsedUp) refresh(...refreshArgs);
    },
    updateItem: (matches: (row: Row) => boolean, update: (row: Row) => Row): void => {
      hasLocalChanges = true;
      change({ data: rows.data.map((row) => (matches(row) ? update(row) : row)) });
    },
  };
}
