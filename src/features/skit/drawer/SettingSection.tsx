import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

type SettingSectionProps = { title: string; children: ReactNode };

export function SettingSection({ title, children }: SettingSectionProps) {
  const { textTertiaryOnLight } = useTheme().colors;
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={[styles.title, { color: textTertiaryOnLight }]}>
        {title}
      </Text>
      {children}
    </View>
  );
}

export function SettingCard({ children }: { children: ReactNode }) {
  const { surface } = useTheme().colors;
  return <View style={[styles.card, { backgroundColor: surface }]}>{children}</View>;
}

const styles = StyleSheet.create({
  section: { gap: 8 },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '600' },
  card: { paddingHorizontal: 16, borderRadius: 16, overflow: 'hidden' },
});
