import { useCallback, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** The distance to the end of the content at which the page loads more rows. */
const LOAD_MORE_WITHIN = 240;

/**
 * Passes scrolling and pull-to-refresh from the page to the list in the open panel, which doesn't
 * scroll itself.
 */
export function usePanelPaging({ hasList }: { hasList: boolean }) {
  const loadMore = useRef<() => void>(undefined);
  const refresh = useRef<() => Promise<void>>(undefined);
  const onLoadMoreReady = useCallback((load: () => void) => {
    loadMore.current = load;
  }, []);
  const onRefreshReady = useCallback((reload: () => Promise<void>) => {
    refresh.current = reload;
  }, []);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentSize, contentOffset, layoutMeasurement } = nativeEvent;
    const distanceToEnd = contentSize.height - (contentOffset.y + layoutMeasurement.height);
    if (hasList && distanceToEnd < LOAD_MORE_WITHIN) loadMore.current?.();
  };

  return {
    panelProps: { onLoadMoreReady, onRefreshReady },
    onScroll,
    refreshPanel: async () => {
      if (hasList) await refresh.current?.();
    },
  };
}
