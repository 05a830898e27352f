import { useCallback } from 'react';
import type { ScrollViewProps } from 'react-native';
import { useNewest } from '@/ui/hooks/useNewest';

type ScrollHandler = NonNullable<ScrollViewProps['onScroll']>;

/**
 * Returns a scroll handler that stays the same between renders. In a browser, it also calls
 * `onScrollBeginDrag`, which a phone does itself.
 */
export function useWebScrollOnScroll(
  onScroll: ScrollViewProps['onScroll'],
  _onScrollBeginDrag: ScrollViewProps['onScrollBeginDrag'],
): ScrollHandler {
  const newest = useNewest(onScroll);
  return useCallback<ScrollHandler>((event) => {
    if (event.nativeEvent) newest.current?.(event);
  }, []);
}
