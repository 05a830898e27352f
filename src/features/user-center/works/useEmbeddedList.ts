import { useEffect } from 'react';

/** Callbacks that receive the list's functions, because the page does the scrolling. */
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
