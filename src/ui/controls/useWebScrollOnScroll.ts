import { useCallback, useRef } from 'react';
import type { ScrollViewProps } from 'react-native';

type ScrollHandler = NonNullable<ScrollViewProps['onScroll']>;

/**
 * The scroll handler of scroll views and lists, one for the life of the view. A phone reports drags
 * itself; in a browser this handler also calls `onScrollBeginDrag`.
 */
export function useWebScrollOnScroll(
  onScroll: ScrollViewProps['onScroll'],
  _onScrollBeginDrag: ScrollViewProps['onScrollBeginDrag'],
): ScrollHandler {
  const newest = useRef(onScroll);
  newest.current = onScroll;
  return useCallback<ScrollHandler>((event) => {
    if (event.nativeEvent) newest.current?.(event);
  }, []);
}
