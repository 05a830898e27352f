import { useEffect } from 'react';

/** For a panel without a scroll view of its own: its host pages and refreshes it. */
export type HostedListProps = {
  onLoadMoreReady?: (loadMore: () => void) => void;
  /** What is handed over settles once the first page has arrived or failed. */
  onRefreshReady?: (refresh: () => Promise<void>) => void;
};

export function useHostedList(
  { loadMore, refresh }: { loadMore: () => void; refresh: () => Promise<unknown> },
  { onLoadMoreReady, onRefreshReady }: HostedListProps,
): void {
  useEffect(() => {
    onLoadMoreReady?.(loadMore);
    onRefreshReady?.(async () => {
      await refresh().catch(() => {}); // the list has told of it
    });
  }, []);
}
