import type { Ref } from 'react';
import { FlatList, type FlatListProps } from 'react-native';
import { useWebScrollOnScroll } from '@/ui/controls/useWebScrollOnScroll';

export type FlatListExtProps<Row> = FlatListProps<Row> & { ref?: Ref<FlatList<Row>> };

/** The base of ordinary lists: dragging closes the keyboard. */
export function FlatListExt<Row>({
  keyboardDismissMode = 'on-drag',
  scrollEventThrottle = 16,
  onScroll,
  onScrollBeginDrag,
  ...rest
}: FlatListExtProps<Row>) {
  const handleScroll = useWebScrollOnScroll(onScroll, onScrollBeginDrag);
  return (
    <FlatList
      {...rest}
      keyboardDismissMode={keyboardDismissMode}
      scrollEventThrottle={scrollEventThrottle}
      onScroll={handleScroll}
      onScrollBeginDrag={onScrollBeginDrag}
    />
  );
}
