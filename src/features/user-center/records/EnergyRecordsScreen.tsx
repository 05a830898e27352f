import { StyleSheet, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { TabRow } from '@/ui/controls/TabRow';
import { PaginatedList } from '@/ui/list/PaginatedList';
import { useTheme } from '@/ui/theme/useTheme';
import { EnergyRecordItem } from './EnergyRecordItem';
import { type EnergyRecordsScene, LEDGERS, resolveRecordsScene } from './ledgers';
import { useEnergyRecords } from './useEnergyRecords';

export function EnergyRecordsScreen({ searchParams }: { searchParams: { pool?: string } }) {
  const scene = resolveRecordsScene(searchParams.pool);
  return <Ledger key={scene} scene={scene} />;
}

function Ledger({ scene }: { scene: EnergyRecordsScene }) {
  const { colors } = useTheme();
  const { tab, selectTab, pagination } = useEnergyRecords(scene);
  const { title, trackName, tabs } = LEDGERS[scene];
  return (
    <TrackReport name={trackName} event={TrackEventType.Expose}>
      <View style={[styles.page, { backgroundColor: colors.chatListBg }]}>
        <ScreenHeader title={title} />
        <TabRow
          look="pills"
          tabs={tabs.map((each) => ({ ...each, trackName: `${trackName}-${each.label}` }))}
          selected={tab}
          onSelect={selectTab}
          style={styles.tabs}
        />
        <PaginatedList
          pagination={pagination}
          keyExtractor={({ log_id }) => String(log_id)}
          emptyIcon="receipt-outline"
          emptyText="暂无记录"
          renderItem={(log) => <EnergyRecordItem item={log} />}
        />
      </View>
    </TrackReport>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 }, tabs: { marginBottom: 8 } });
