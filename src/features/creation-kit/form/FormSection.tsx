import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

type FormSectionProps = {
  title: string;
  /** Publishing asks for it. */
  required?: boolean;
  children: ReactNode;
};

export function FormSection({ title, required = false, children }: FormSectionProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={[styles.title, { color: colors.onSurface }]}>
        {title}
        {required && <Text style={[styles.mark, { color: colors.primary }]}> (*必填)</Text>}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  title: { fontSize: 17, lineHeight: 22, fontWeight: '600' },
  mark: { fontSize: 13, fontWeight: '400' },
});
