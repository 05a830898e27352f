import { StyleSheet, View } from 'react-native';
import { useTrackReport } from '@/platform/analytics/useTrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { SearchBar } from '@/ui/controls/SearchBar';
import { DiscoverySortRow } from './DiscoverySortRow';
import { DiscoveryTagRow } from './DiscoveryTagRow';
import { DiscoveryTitleBar } from './DiscoveryTitleBar';
import type { DiscoveryFilter } from './useDiscoveryWorks';

type DiscoveryHeaderProps = {
  title?: string;
  filter: DiscoveryFilter;
  /** Reloads the works, even if the choice hasn't changed. */
  onChoose: (choice: Partial<DiscoveryFilter>) => void;
};

export function DiscoveryHeader({ title, filter, onChoose }: DiscoveryHeaderProps) {
  const report = useTrackReport();
  return (
    <>
      {title && <DiscoveryTitleBar title={title} />}
      <View style={styles.filters}>
        <SearchBar
          placeholder="搜索名称或简介"
          onSubmit={(keyword) => {
            const extra = { has_keyword: keyword !== '' };
            report({ event: TrackEventType.Click, name: '搜索发现', extra });
            onChoose({ keyword });
          }}
        />
        <DiscoveryTagRow selectedId={filter.tagId} onSelect={(tagId) => onChoose({ tagId })} />
      </View>
      <DiscoverySortRow
        current={filter.sort}
        onChange={(sort) => {
          report({ event: TrackEventType.Click, name: '切换发现列表排序', extra: { sort } });
          onChoose({ sort });
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  filters: { gap: 8, paddingHorizontal: 16, paddingTop: 4 },
});
