import { StyleSheet, Text } from 'react-native';
import type { WorkOverview } from '@/shared/works/records';
import { TabRow } from '@/ui/controls/TabRow';
import { WORK_OVERVIEW_COLORS } from './colors';
import { resolveVisibleTabs, WORK_OVERVIEW_TAB_LABELS, type WorkOverviewTab } from './tabs';

type WorkTabsProps = {
  work: WorkOverview;
  selected: WorkOverviewTab;
  onSelect: (tab: WorkOverviewTab) => void;
};

export function WorkTabs({ work, selected, onSelect }: WorkTabsProps) {
  const counts: Partial<Record<WorkOverviewTab, number>> = {
    characters: work.characters?.length ?? 0,
    comments: work.comment_count,
  };
  return (
    <TabRow
      tabs={resolveVisibleTabs(work.agent_mode).map((key) => {
        const count = counts[key] ?? 0;
        return {
          key,
          label: WORK_OVERVIEW_TAB_LABELS[key],
          badge: count > 0 && <Text style={styles.badge}>{count}</Text>,
        };
      })}
      selected={selected}
      onSelect={onSelect}
      idleColor={WORK_OVERVIEW_COLORS.tabInactive}
      selectedColor={WORK_OVERVIEW_COLORS.tabActive}
      markColor={WORK_OVERVIEW_COLORS.tabActive}
      style={styles.row}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    marginTop: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: WORK_OVERVIEW_COLORS.border,
  },
  badge: {
    minWidth: 16,
    paddingHorizontal: 4,
    borderRadius: 8,
    fontSize: 10,
    lineHeight: 16,
    fontWeight: '600',
    textAlign: 'center',
    color: WORK_OVERVIEW_COLORS.badgeText,
    backgroundColor: WORK_OVERVIEW_COLORS.badgeBg,
    overflow: 'hidden',
  },
});
