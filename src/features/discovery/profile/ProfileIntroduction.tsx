import { StyleSheet, Text, View } from 'react-native';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { ExpandableText } from './ExpandableText';

export function ProfileIntroduction({ text }: { text?: string | null }) {
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={styles.title}>
        朋友资料
      </Text>
      <View style={styles.row}>
        <Text style={styles.label}>简介</Text>
        <ExpandableText
          fontSize={15}
          lineHeight={22}
          text={text?.trimEnd() || '这个人很神秘，什么都没有留下。'}
        />
      </View>
    </View>
  );
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  section: { gap: 8, padding: 16, backgroundColor: colors.surface },
  title: { fontSize: 17, lineHeight: 24, color: colors.onSurface },
  row: { flexDirection: 'row', gap: 16 },
  label: { fontSize: 15, lineHeight: 22, color: colors.textTertiaryOnLight },
});
