import { useEffect } from 'react';

/**
 * Callbacks through which the page receives the list's functions. The page scrolls, so it decides
 * when to load more rows.
 */
export type EmbeddedListProps = {
  onLoadMoreReady?: (loadMore: () => void) => void;
  /** `refresh` resolves once the first page has loaded or failed. */
  onRefreshReady?: (refresh: () => Promise<void>) => void;
};

export function useEmbeddedList(
  { loadMore, refresh }: { loadMore: () => void; refresh: () => Promise<unknown> },
  { onLoadMoreReady, onRefreshReady }: EmbeddedListProps,
): void {
  useEffect(() => {
    onLoadMoreReady?.(loadMore);
    onRefreshReady?.(async () => {
      await refresh().catch(() => {}); // reported by the list
    });
  }, []);
}
