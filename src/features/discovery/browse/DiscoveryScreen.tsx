import { useMemo, useRef } from 'react';
import { type FlatList, StyleSheet, View } from 'react-native';
import { DiscoveryListRow } from '@/features/works/grid/DiscoveryListRow';
import {
  DISCOVERY_LIST_GAP,
  discoveryConfig,
  getDiscoveryGridCellWidth,
  useDiscoveryScreenDimensions,
} from '@/features/works/grid/gridGeometry';
import { openBlueprintShowcasePage } from '@/features/works/openBlueprintShowcasePage';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { AgentMode } from '@/shared/chat/sessions';
import type { BlueprintListItem } from '@/shared/works/records';
import { PaginatedList } from '@/ui/list/PaginatedList';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { DiscoveryCreateEmptyState } from './DiscoveryCreateEmptyState';
import { DiscoveryHeader } from './DiscoveryHeader';
import { type DiscoveryFilter, useDiscoveryWorks } from './useDiscoveryWorks';

type DiscoveryScreenProps = {
  /** Lists only works of this kind. */
  forceAgentMode?: AgentMode;
  pageTitle?: string;
};

const openWork = ({ user_id }: BlueprintListItem) => openBlueprintShowcasePage({ userId: user_id });

export function DiscoveryScreen({ forceAgentMode, pageTitle }: DiscoveryScreenProps) {
  const { filter, load, pagination } = useDiscoveryWorks(forceAgentMode);
  const list = useRef<FlatList<BlueprintListItem>>(null);
  const columnCount = discoveryConfig.listColumnCount;
  const { width: screenWidth } = useDiscoveryScreenDimensions();
  const cellStyle = useMemo(
    () => ({ width: getDiscoveryGridCellWidth({ screenWidth, columnCount }) }),
    [screenWidth, columnCount],
  );

  const choose = (choice: Partial<DiscoveryFilter>) => {
    list.current?.scrollToOffset({ offset: 0, animated: false });
    load({ ...filter, ...choice });
  };
  // Otherwise, all tags would render again whenever the user leaves the page or returns.
  const header = useMemo(
    () => <DiscoveryHeader title={pageTitle} filter={filter} onChoose={choose} />,
    [pageTitle, filter],
  );

  return (
    <TrackReport name="发现" event={TrackEventType.Expose}>
      <View style={styles.page}>
        <PaginatedList
          listRef={list}
          pagination={pagination}
          keyExtractor={(work) => work.user_id}
          emptyComponent={
            pagination.hasFailed ? undefined : (
              <DiscoveryCreateEmptyState searchKeyword={filter.keyword} />
            )
          }
          renderItem={(work) => (
            <DiscoveryListRow
              item={work}
              columnCount={columnCount}
              cellStyle={cellStyle}
              onPressItem={openWork}
            />
          )}
          listProps={{
            numColumns: columnCount,
            columnWrapperStyle: styles.row,
            ListHeaderComponent: header,
            // Loads the next page one screen ahead, so that scrolling doesn't have to wait.
            onEndReachedThreshold: 1,
            showsVerticalScrollIndicator: false,
          }}
        />
      </View>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CURRENT_THEME.colors.background },
  row: { gap: DISCOVERY_LIST_GAP },
});
