import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import type { AssetLibraryTab } from './assetLibraryTabs';

type LibraryTabChipProps = { tab: AssetLibraryTab; selected: boolean; onPress: () => void };

export function LibraryTabChip({ tab, selected, onPress }: LibraryTabChipProps) {
  const { colors } = useTheme();
  const color = selected ? colors.primary : colors.textSecondaryOnLight;
  return (
    <PressableExt accessibilityState={{ selected }} onPress={onPress} style={styles.box}>
      <View
        style={[styles.chip, { borderColor: selected ? colors.primary : colors.chipIdleBorder }]}
      >
        <Icon name={selected ? tab.chosenIcon : tab.icon} size={16} color={color} />
        <Text style={[styles.label, selected && styles.selectedLabel, { color }]}>{tab.label}</Text>
      </View>
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  /** The touch area is taller than the visible chip. */
  box: { height: 44, justifyContent: 'center' },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 32,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 16,
  },
  label: { fontSize: 13, lineHeight: 18 },
  selectedLabel: { fontWeight: '600' },
});
