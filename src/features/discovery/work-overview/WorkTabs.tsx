import { StyleSheet, Text, View } from 'react-native';
import type { WorkOverview } from '@/shared/works/records';
import { PressableExt } from '@/ui/controls/PressableExt';
import { WORK_OVERVIEW_COLORS } from './colors';
import { resolveVisibleTabs, WORK_OVERVIEW_TAB_LABELS, type WorkOverviewTab } from './tabs';

type WorkTabsProps = {
  work: WorkOverview;
  selected: WorkOverviewTab;
  onSelect: (tab: WorkOverviewTab) => void;
};

export function WorkTabs({ work, selected, onSelect }: WorkTabsProps) {
  const badges: Partial<Record<WorkOverviewTab, number>> = {
    characters: work.characters.length,
    comments: work.comment_count,
  };
  return (
    <View accessibilityRole="tablist" style={styles.row}>
      {resolveVisibleTabs(work.agent_mode).map((tab) => {
        const isSelected = tab === selected;
        const badge = badges[tab] ?? 0;
        return (
          <PressableExt
            key={tab}
            accessibilityRole="tab"
            accessibilityState={{ selected: isSelected }}
            style={styles.tab}
            onPress={() => onSelect(tab)}
          >
            <View style={styles.label}>
              <Text style={[styles.text, isSelected && styles.selectedText]}>
                {WORK_OVERVIEW_TAB_LABELS[tab]}
              </Text>
              {badge > 0 && <Text style={styles.badge}>{badge}</Text>}
            </View>
            <View style={[styles.underline, isSelected && styles.selectedUnderline]} />
          </PressableExt>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    marginTop: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: WORK_OVERVIEW_COLORS.border,
  },
  tab: { flex: 1, alignItems: 'center', paddingTop: 12 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { fontSize: 15, lineHeight: 22, color: WORK_OVERVIEW_COLORS.tabInactive },
  selectedText: { fontWeight: '600', color: WORK_OVERVIEW_COLORS.tabActive },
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
  underline: { width: 20, height: 3, marginTop: 8, borderRadius: 2 },
  selectedUnderline: { backgroundColor: WORK_OVERVIEW_COLORS.tabActive },
});
