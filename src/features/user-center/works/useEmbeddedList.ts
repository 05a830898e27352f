import { useEffect } from 'react';

/** For a list without its own scroll view. The page around it loads more rows and refreshes it. */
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
      await refresh().catch(() => {}); // the list shows the error
    });
  }, []);
}
