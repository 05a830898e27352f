import { StyleSheet, Text, View } from 'react-native';
import type { CastSnapshot } from '@/features/creation-kit/cast-snapshot/AgentCastSnapshotView';
import type { WorkOverviewCharacter } from '@/shared/works/records';
import { Icon } from '@/ui/controls/Icon';
import { EmptyState } from '@/ui/display/EmptyState';
import { WORK_OVERVIEW_COLORS } from './colors';
import { WorkOverviewCharacterCard } from './WorkOverviewCharacterCard';
import { orderPlayersLast } from './workRules';

type CastPanelProps = {
  cast: WorkOverviewCharacter[];
  onOpen: (snapshot: CastSnapshot) => void;
};

export function CastPanel({ cast, onOpen }: CastPanelProps) {
  if (cast.length === 0) return <EmptyState icon="account-group-outline" text="暂无角色" />;
  return (
    <View style={styles.panel}>
      <View style={styles.header}>
        <Icon name="account" size={18} color={WORK_OVERVIEW_COLORS.textPrimary} />
        <Text style={styles.title}>角色信息</Text>
      </View>
      <View style={styles.grid}>
        {orderPlayersLast(cast).map((item) => (
          <View key={item.id} style={styles.cell}>
            <WorkOverviewCharacterCard
              item={item}
              onPress={({ id, type, role, card }) =>
                onOpen({ card, role, characterType: type, characterId: id })
              }
            />
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 12, padding: 16 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: {
    fontSize: 17,
    lineHeight: 24,
    fontWeight: '600',
    color: WORK_OVERVIEW_COLORS.textPrimary,
  },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 12 },
  cell: { width: '48.5%' },
});
