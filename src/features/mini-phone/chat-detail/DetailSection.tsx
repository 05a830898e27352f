import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

export function DetailSection({ children }: { children: ReactNode }) {
  const { surface } = useTheme().colors;
  return <View style={[styles.section, { backgroundColor: surface }]}>{children}</View>;
}

const styles = StyleSheet.create({ section: { marginTop: 10 } });
