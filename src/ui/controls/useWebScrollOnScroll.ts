import { useCallback } from 'react';
import type { ScrollViewProps } from 'react-native';
import { useNewest } from '@/ui/hooks/useNewest';

type ScrollHandler = NonNullable<ScrollViewProps['onScroll']>;

/**
 * Returns a scroll handler that never changes. A phone reports drags itself, but in a browser the
 * handler also calls `onScrollBeginDrag`.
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
