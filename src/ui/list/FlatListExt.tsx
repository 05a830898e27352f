import type { Ref } from 'react';
import { FlatList, type FlatListProps } from 'react-native';
import { useScrollDrag } from '@/ui/controls/useScrollDrag';
import './promptRows';

export type FlatListExtProps<Row> = FlatListProps<Row> & { ref?: Ref<FlatList<Row>> };

/**
 * The base of ordinary lists: dragging closes the keyboard, and rows stay mounted for five screens
 * above and below the one in sight.
 */
export function FlatListExt<Row>({
  keyboardDismissMode,
  scrollEventThrottle = 16,
  windowSize = 11,
  onScroll,
  onScrollBeginDrag,
  ...rest
}: FlatListExtProps<Row>) {
  const drag = useScrollDrag({ keyboardDismissMode, onScroll, onScrollBeginDrag });
  return (
    <FlatList
      {...rest}
      {...drag}
      scrollEventThrottle={scrollEventThrottle}
      windowSize={windowSize}
    />
  );
}
