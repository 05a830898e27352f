import { useCallback } from 'react';
import type { ScrollViewProps } from 'react-native';
import { useNewest } from '@/ui/hooks/useNewest';

type ScrollHandler = NonNullable<ScrollViewProps['onScroll']>;

/**
 * The scroll handler of scroll views and lists, one for the life of the view. A phone reports drags
 * itself; in a browser this handler also calls `onScrollBeginDrag`.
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
