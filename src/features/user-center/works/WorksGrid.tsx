import { useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DiscoveryListRow } from '@/features/works/grid/DiscoveryListRow';
import {
  DISCOVERY_LIST_GAP,
  discoveryConfig,
  getDiscoveryGridCellWidth,
  useDiscoveryScreenDimensions,
} from '@/features/works/grid/gridGeometry';
import { removeDeletedWorks, useDeletedWorksStore } from '@/features/works/useDeletedWorksStore';
import { removeDuplicateWorks } from '@/features/works/worksPaging';
import type { BlueprintListItem } from '@/shared/works/records';
import type { MaterialIconName } from '@/ui/controls/Icon';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { PressableExt } from '@/ui/controls/PressableExt';
import { EmptyState } from '@/ui/display/EmptyState';
import { LoadFailure } from '@/ui/display/LoadFailure';
import { LoadMoreFailure } from '@/ui/list/LoadMoreFailure';
import { RowBoundary } from '@/ui/list/RowBoundary';
import type { CursorPaginationState } from '@/ui/list/useCursorPagination';
import { USER_CENTER_COLORS } from '../userCenterColors';

type WorksGridProps = {
  pagination: CursorPaginationState<BlueprintListItem>;
  emptyText: string;
  emptyIcon?: MaterialIconName;
  showMineBadges?: boolean;
  showStatusBadge?: boolean;
  /** Must be stable, because the rows are memoized. */
  onPressItem: (work: BlueprintListItem) => void;
  onLongPressItem?: (work: BlueprintListItem) => void;
};

/** Shows works in the same columns as the discovery list. Scrolls with the page around it. */
export function WorksGrid({
  pagination,
  emptyText,
  emptyIcon,
  showMineBadges = false,
  showStatusBadge = false,
  onPressItem,
  onLongPressItem,
}: WorksGridProps) {
  const { data, loading, hasMore, hasFailed, loadMore, retryMore, refresh } = pagination;
  const deletedIds = useDeletedWorksStore((state) => state.deletedIds);
  const works = useMemo(
    () => removeDeletedWorks(removeDuplicateWorks(data), deletedIds),
    [data, deletedIds],
  );
  const columnCount = discoveryConfig.listColumnCount;
  const { width: screenWidth } = useDiscoveryScreenDimensions();
  const cellStyle = useMemo(
    () => ({ width: getDiscoveryGridCellWidth({ screenWidth, columnCount }) }),
    [screenWidth, columnCount],
  );

  if (works.length === 0) {
    if (loading) return <LateSpinner style={styles.waiting} />;
    return hasFailed ? (
      <LoadFailure onRetry={refresh} />
    ) : (
      <EmptyState icon={emptyIcon} text={emptyText} />
    );
  }
  return (
    <>
      <View style={styles.grid}>
        {works.map((work) => (
          <RowBoundary
            key={work.user_id}
            row={work}
            render={() => (
              <DiscoveryListRow
                item={work}
                columnCount={columnCount}
                cellStyle={cellStyle}
                showMineBadges={showMineBadges}
                showAccessPermitBadge={false}
                showStatusBadge={showStatusBadge}
                onPressItem={onPressItem}
                onLongPressItem={onLongPressItem}
              />
            )}
          />
        ))}
      </View>
      {retryMore && !loading && <LoadMoreFailure onRetry={retryMore} />}
      {hasMore && (
        <PressableExt
          accessibilityLabel="加载更多"
          loading={loading}
          onPress={loadMore}
          style={styles.more}
        >
          <Text style={styles.moreText}>加载更多</Text>
        </PressableExt>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  waiting: { paddingVertical: 32 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', columnGap: DISCOVERY_LIST_GAP },
  more: { height: 48, alignItems: 'center', justifyContent: 'center' },
  moreText: { fontSize: 13, lineHeight: 20, color: USER_CENTER_COLORS.textSecondary },
});
