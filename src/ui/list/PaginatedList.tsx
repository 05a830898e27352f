import { type ReactElement, type Ref, useEffect, useMemo, useRef } from 'react';
import { type FlatList, type FlatListProps, StyleSheet, Text, View } from 'react-native';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import type { MaterialIconName } from '@/ui/controls/Icon';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { EmptyState } from '@/ui/display/EmptyState';
import { LoadFailure } from '@/ui/display/LoadFailure';
import { useTheme } from '@/ui/theme/useTheme';
import { CommonRefreshControl } from './CommonRefreshControl';
import { FlatListExt } from './FlatListExt';
import { LoadMoreFailure } from './LoadMoreFailure';
import type { CursorPaginationState } from './useCursorPagination';
import { SCREENFUL } from './useRowsOnOpening';

type PaginatedListProps<Row> = {
  pagination: CursorPaginationState<Row>;
  renderItem: (row: Row, index: number) => ReactElement | null;
  keyExtractor: (row: Row) => string;
  emptyText?: string;
  emptyIcon?: MaterialIconName;
  /** Replaces the default messages of an empty list, including the one about a failed load. */
  emptyComponent?: ReactElement;
  searchKeyword?: string;
  listRef?: Ref<FlatList<Row>>;
  /** Overrides the list's own settings. */
  listProps?: Partial<FlatListProps<Row>>;
};

export function PaginatedList<Row>({
  pagination,
  renderItem,
  keyExtractor,
  emptyText = '暂无数据',
  emptyIcon,
  emptyComponent,
  searchKeyword,
  listRef,
  listProps,
}: PaginatedListProps<Row>) {
  const { hasMore, hasFailed, loadMore, retryMore, refresh } = pagination;
  // Pages can overlap, because a server may repeat the rows with the time at which a page starts.
  const data = useMemo(
    () => [...new Map(pagination.data.map((row) => [keyExtractor(row), row])).values()],
    [pagination.data],
  );
  const lengthAtEnd = useRef(0);
  // `FlatList` requests more rows at its end, but only once for each content length. If the rows
  // don't fill the screen or the last page added no rows, the next page is loaded here.
  const needsMoreRows = data.length < SCREENFUL || data.length === lengthAtEnd.current;
  const shouldLoadMore = needsMoreRows && hasMore && !pagination.loading;
  useEffect(() => {
    if (shouldLoadMore) loadMore();
  }, [shouldLoadMore]);
  const loading = pagination.loading || shouldLoadMore;
  const isEmpty = data.length === 0;
  const emptyNote =
    emptyComponent ??
    (hasFailed ? (
      <LoadFailure onRetry={refresh} />
    ) : searchKeyword ? (
      <EmptyState icon="magnify" text="没有找到结果" />
    ) : (
      <EmptyState icon={emptyIcon} text={emptyText} />
    ));

  const footer = loading ? <LoadingMore /> : retryMore && <LoadMoreFailure onRetry={retryMore} />;

  return (
    <FlatListExt
      ref={listRef}
      data={data}
      renderItem={({ item, index }) => renderItem(item, index)}
      keyExtractor={keyExtractor}
      onEndReached={() => {
        if (loading || !hasMore) return;
        lengthAtEnd.current = data.length;
        loadMore();
      }}
      onEndReachedThreshold={0.1}
      ListFooterComponent={isEmpty ? undefined : footer}
      ListEmptyComponent={loading ? <LateSpinner style={styles.waiting} /> : emptyNote}
      refreshControl={<CommonRefreshControl onRefresh={() => refresh()} />}
      contentContainerStyle={[styles.content, isEmpty && styles.emptyContent]}
      showsVerticalScrollIndicator
      nestedScrollEnabled
      removeClippedSubviews={false}
      {...listProps}
    />
  );
}

function LoadingMore() {
  const { colors } = useTheme();
  return (
    <View style={styles.footer}>
      <ActivityIndicatorExt />
      <Text style={[styles.text, { color: colors.textTertiaryOnLight }]}>加载更多...</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // Lets the user pull down a short list as well.
  content: { minHeight: '100%' },
  emptyContent: { flexGrow: 1 },
  waiting: { flexGrow: 1, paddingVertical: 32 },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 52,
  },
  text: { fontSize: 13, lineHeight: 18 },
});
