import { StyleSheet, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { PaginatedList } from '@/ui/list/PaginatedList';
import { useTheme } from '@/ui/theme/useTheme';
import { EnergyRecordItem } from './EnergyRecordItem';
import { type EnergyRecordsScene, LEDGERS, resolveRecordsScene } from './ledgers';
import { RecordTabs } from './RecordTabs';
import { useEnergyRecords } from './useEnergyRecords';

export function EnergyRecordsScreen({ searchParams }: { searchParams: { pool?: string } }) {
  const scene = resolveRecordsScene(searchParams.pool);
  return <Ledger key={scene} scene={scene} />;
}

function Ledger({ scene }: { scene: EnergyRecordsScene }) {
  const { colors } = useTheme();
  const { tab, selectTab, pagination } = useEnergyRecords(scene);
  const { title, trackName } = LEDGERS[scene];
  return (
    <TrackReport name={trackName} event={TrackEventType.Expose}>
      <View style={[styles.page, { backgroundColor: colors.chatListBg }]}>
        <ScreenHeader title={title} />
        <RecordTabs scene={scene} selected={tab} onSelect={selectTab} />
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

const styles = StyleSheet.create({ page: { flex: 1 } });
