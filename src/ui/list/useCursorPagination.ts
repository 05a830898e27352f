import { useEffect, useState } from 'react';
import { useNewest } from '@/ui/hooks/useNewest';
import { type CursorPagerOptions, createCursorPager, type PagedRows } from './createCursorPager';

type CursorPaginationOptions<Row, Cursor, Args extends unknown[]> = Partial<
  CursorPagerOptions<Row, Cursor, Args>
> &
  Pick<CursorPagerOptions<Row, Cursor, Args>, 'loadData'> & {
    /** Whether the first page loads only when the caller requests it. */
    manual?: boolean;
  };

/** The state that a `PaginatedList` renders, usually from `useCursorPagination`. */
export type CursorPaginationState<Row> = Omit<PagedRows<Row>, 'hasFailed'> & {
  hasFailed?: boolean;
  loadMore: () => void;
  refresh: () => unknown;
};

/**
 * Loads a list from the server page by page. Each request uses the latest `loadData`, so a filter
 * inside it applies to later pages and refreshes. A filter passed to `refresh` applies only until the
 * next refresh.
 */
export function useCursorPagination<Row, Cursor, Args extends unknown[] = []>({
  loadData,
  getCursor = createdAt,
  errorMessagePrefix = '加载数据失败',
  requestDebounceMs = 4,
  keepsRows = false,
  manual = false,
}: CursorPaginationOptions<Row, Cursor, Args>) {
  const options = { loadData, getCursor, errorMessagePrefix, requestDebounceMs, keepsRows };
  const newestOptions = useNewest(options);

  const [rows, setRows] = useState<PagedRows<Row>>({
    data: [],
    loading: !manual,
    hasMore: true,
    hasFailed: false,
  });
  const [pager] = useState(() => createCursorPager(() => newestOptions.current, setRows));
  useEffect(() => {
    if (!manual) pager.loadFirst();
  }, []);
  return { ...rows, ...pager };
}

function createdAt<Row, Cursor>(row: Row): Cursor | undefined {
  return (row as { created_at?: Cursor }).created_at;
}
