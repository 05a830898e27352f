import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { SettingCard } from './SettingSection';
import { settingRowStyles } from './settingRowStyles';

/** A placeholder for the memory of the conversation, with fixed values. */
export function ChatMemoryCard() {
  const { colors } = useTheme();
  const note = [styles.note, { color: colors.textMuted }];
  return (
    <SettingCard>
      <View style={styles.content}>
        <View style={styles.line}>
          <Text style={[settingRowStyles.label, { color: colors.onSurface }]}>一般记忆</Text>
          <Text style={note}>开启无限记忆 ›</Text>
        </View>
        <View style={[styles.bar, { backgroundColor: colors.onSurfaceVariant }]} />
        <View style={styles.line}>
          <Text style={note}>100% 剩余 · 0 条遗忘</Text>
          <Text style={note}>0 / 100 轮</Text>
        </View>
      </View>
    </SettingCard>
  );
}

const styles = StyleSheet.create({
  content: { gap: 8, paddingVertical: 12 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  bar: { height: 4, borderRadius: 2 },
  note: { fontSize: 12, lineHeight: 18 },
});
