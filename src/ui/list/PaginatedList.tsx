import type { ReactElement, Ref } from 'react';
import { type FlatList, type FlatListProps, StyleSheet, Text, View } from 'react-native';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { CommonRefreshControl } from './CommonRefreshControl';
import { FlatListExt } from './FlatListExt';
import type { CursorPaginationState } from './useCursorPagination';

type PaginatedListProps<Row> = {
  pagination: CursorPaginationState<Row>;
  renderItem: (row: Row, index: number) => ReactElement | null;
  keyExtractor: (row: Row) => string;
  emptyText?: string;
  /** Drawn instead of the empty text. */
  emptyComponent?: ReactElement;
  searchKeyword?: string;
  listRef?: Ref<FlatList<Row>>;
  /** Applied last, over every setting of this list. */
  listProps?: Partial<FlatListProps<Row>>;
};

export function PaginatedList<Row>({
  pagination,
  renderItem,
  keyExtractor,
  emptyText = '暂无数据',
  emptyComponent,
  searchKeyword,
  listRef,
  listProps,
}: PaginatedListProps<Row>) {
  const { data, loading, hasMore, loadMore, refresh } = pagination;
  const isEmpty = data.length === 0;
  const emptyNote = emptyComponent ?? (
    <Text style={styles.text}>{searchKeyword ? '没有找到结果' : emptyText}</Text>
  );

  return (
    <FlatListExt
      ref={listRef}
      data={data}
      renderItem={({ item, index }) => renderItem(item, index)}
      keyExtractor={keyExtractor}
      onEndReached={() => {
        if (!loading && hasMore) loadMore();
      }}
      onEndReachedThreshold={0.1}
      ListFooterComponent={loading && !isEmpty ? <LoadingMore /> : undefined}
      ListEmptyComponent={
        <View style={styles.empty}>{loading ? <ActivityIndicatorExt /> : emptyNote}</View>
      }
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
  return (
    <View style={styles.footer}>
      <ActivityIndicatorExt />
      <Text style={styles.text}>加载更多...</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // A short list can still be pulled down.
  content: { minHeight: '100%' },
  emptyContent: { flexGrow: 1 },
  empty: { paddingVertical: 40 },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingVertical: 16,
  },
  text: { fontSize: 14, textAlign: 'center', color: '#94a3b8' },
});
