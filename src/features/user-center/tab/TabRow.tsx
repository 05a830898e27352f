import { StyleSheet, Text, View } from 'react-native';
import { PressableExt } from '@/ui/controls/PressableExt';
import { USER_CENTER_COLORS } from '../userCenterColors';
import { USER_CENTER_TAB_ITEMS, type UserCenterTab } from './userCenterItems';

export const TAB_ROW_HEIGHT = 44;

type TabRowProps = { selected: UserCenterTab; onSelect: (tab: UserCenterTab) => void };

export function TabRow({ selected, onSelect }: TabRowProps) {
  return (
    <View accessibilityRole="tablist" style={styles.row}>
      {USER_CENTER_TAB_ITEMS.map(({ key, label }) => {
        const isSelected = key === selected;
        return (
          <PressableExt
            key={key}
            accessibilityRole="tab"
            accessibilityLabel={label}
            accessibilityState={{ selected: isSelected }}
            style={styles.tab}
            onPress={() => onSelect(key)}
          >
            <Text style={[styles.label, isSelected && styles.selectedLabel]}>{label}</Text>
            {isSelected && <View style={styles.bar} />}
          </PressableExt>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  tab: { flex: 1, height: TAB_ROW_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 15, lineHeight: 22, color: USER_CENTER_COLORS.textSecondary },
  selectedLabel: { fontWeight: '600', color: USER_CENTER_COLORS.textStrong },
  bar: {
    position: 'absolute',
    bottom: 0,
    width: 28,
    height: 2,
    borderRadius: 1,
    backgroundColor: USER_CENTER_COLORS.primary,
  },
});
