import { type ReactElement, type Ref, useCallback } from 'react';
import { FlatList, type FlatListProps, type ListRenderItem } from 'react-native';
import { useScrollDrag } from '@/ui/controls/useScrollDrag';
import { RowBoundary } from './RowBoundary';
import { renderScrollView } from './renderScrollView';
import './rowRenderDeadline';

export type FlatListExtProps<Row> = FlatListProps<Row> & { ref?: Ref<FlatList<Row>> };

/**
 * The base of most lists. A drag closes the keyboard, buttons work while the keyboard is open, and
 * rows stay mounted for five screens above and below the visible rows.
 */
export function FlatListExt<Row>({
  keyboardDismissMode,
  scrollEventThrottle = 16,
  windowSize = 11,
  onScroll,
  onScrollBeginDrag,
  renderItem,
  ...rest
}: FlatListExtProps<Row>) {
  const dragProps = useScrollDrag({ keyboardDismissMode, onScroll, onScrollBeginDrag });
  const renderRow = useCallback<ListRenderItem<Row>>(
    (info) => (
      <RowBoundary row={info.item} render={() => renderItem?.(info) as ReactElement | null} />
    ),
    [renderItem],
  );
  return (
    <FlatList
      keyboardShouldPersistTaps="handled"
      {...rest}
      {...dragProps}
      renderItem={renderRow}
      renderScrollComponent={renderScrollView}
      scrollEventThrottle={scrollEventThrottle}
      windowSize={windowSize}
    />
  );
}
