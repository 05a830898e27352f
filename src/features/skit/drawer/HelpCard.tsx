import { StyleSheet, Text, View } from 'react-native';
import { openOfficialHelpCenter } from '@/platform/navigation/officialPages';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { useTheme } from '@/ui/theme/useTheme';
import { settingRowStyles } from './settingRowStyles';

export function HelpCard() {
  const { colors } = useTheme();
  const guard = usePressGuard();
  return (
    <PressableExt
      accessibilityLabel="使用指南"
      onPress={() => void guard(openOfficialHelpCenter)}
      style={[styles.card, { backgroundColor: colors.surface }]}
    >
      <Icon name="book-open-outline" size={24} />
      <View style={styles.texts}>
        <Text style={[settingRowStyles.label, { color: colors.onSurface }]}>使用指南</Text>
        <Text style={[styles.caption, { color: colors.textMuted }]}>官方教程与说明</Text>
      </View>
      <Icon
        name="chevron-right"
        size={20}
        color={colors.textMuted}
        style={settingRowStyles.chevron}
      />
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: 16,
  },
  texts: { flex: 1 },
  caption: { fontSize: 12, lineHeight: 18 },
});
