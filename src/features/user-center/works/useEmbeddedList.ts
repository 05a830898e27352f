import { useEffect } from 'react';

/** For a list that scrolls with its page. The page loads more rows and refreshes the list. */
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
