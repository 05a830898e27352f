import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import {
  USER_CENTER_WORKS_MODE_FILTER_ITEMS,
  USER_CENTER_WORKS_SUB_TAB_ITEMS,
  type UserCenterWorksModeFilter,
  type UserCenterWorksSubTab,
} from '@/shared/works/filters';
import type { MyCreationCounts } from '@/shared/works/records';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { WechatMenu } from '@/ui/display/WechatMenu';
import { WechatMenuItem } from '@/ui/display/WechatMenuItem';
import { USER_CENTER_COLORS } from '../userCenterColors';
import { formatSubTabLabel } from './formatSubTabLabel';

type ModeFilterMenuProps = {
  modeFilter: UserCenterWorksModeFilter;
  onModeFilterChange: (modeFilter: UserCenterWorksModeFilter) => void;
};

type UserCenterWorksSubTabsProps = ModeFilterMenuProps & {
  value: UserCenterWorksSubTab;
  onChange: (subTab: UserCenterWorksSubTab) => void;
  counts: MyCreationCounts | undefined;
};

export function UserCenterWorksSubTabs({
  value,
  onChange,
  modeFilter,
  onModeFilterChange,
  counts,
}: UserCenterWorksSubTabsProps) {
  return (
    <View style={styles.row}>
      <View style={styles.chips}>
        {USER_CENTER_WORKS_SUB_TAB_ITEMS.map(({ key, label }) => {
          const selected = key === value;
          const text = formatSubTabLabel(label, counts?.[key]);
          return (
            <PressableExt
              key={key}
              accessibilityLabel={text}
              accessibilityState={{ selected }}
              onPress={() => onChange(key)}
              style={styles.box}
            >
              <View style={[styles.chip, selected && styles.selectedChip]}>
                <Text style={[styles.text, selected && styles.selectedText]}>{text}</Text>
              </View>
            </PressableExt>
          );
        })}
      </View>
      <ModeFilterMenu modeFilter={modeFilter} onModeFilterChange={onModeFilterChange} />
    </View>
  );
}

function ModeFilterMenu({ modeFilter, onModeFilterChange }: ModeFilterMenuProps) {
  const [isOpen, setIsOpen] = useState(false);
  const current = USER_CENTER_WORKS_MODE_FILTER_ITEMS.find(({ key }) => key === modeFilter)?.label;
  return (
    <WechatMenu
      visible={isOpen}
      onDismiss={() => setIsOpen(false)}
      anchor={
        <PressableExt
          accessibilityLabel={`作品形态筛选，当前${current}`}
          accessibilityState={{ expanded: isOpen }}
          onPress={() => setIsOpen(true)}
          style={[styles.box, styles.mode]}
        >
          <Text style={styles.text}>{current}</Text>
          <Icon name="chevron-down" size={18} color={USER_CENTER_COLORS.textBody} />
        </PressableExt>
      }
    >
      {USER_CENTER_WORKS_MODE_FILTER_ITEMS.map(({ key, label }) => (
        <WechatMenuItem
          key={key}
          title={label}
          titleStyle={key === modeFilter && styles.currentMode}
          onPress={() => {
            setIsOpen(false);
            onModeFilterChange(key);
          }}
        />
      ))}
    </WechatMenu>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 8,
    paddingLeft: 16,
    paddingRight: 12,
  },
  // Chips with long numbers wrap to a second line instead of being cut off.
  chips: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 4 },
  /** The tap area is taller than the visible chip. */
  box: { minWidth: 44, height: 44, justifyContent: 'center' },
  chip: { height: 32, justifyContent: 'center', paddingHorizontal: 8, borderRadius: 16 },
  selectedChip: { backgroundColor: USER_CENTER_COLORS.primary },
  text: { fontSize: 13, lineHeight: 20, color: USER_CENTER_COLORS.textBody },
  selectedText: { fontWeight: '600', color: USER_CENTER_COLORS.onPrimary },
  mode: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  currentMode: { fontWeight: '600', color: USER_CENTER_COLORS.primary },
});
