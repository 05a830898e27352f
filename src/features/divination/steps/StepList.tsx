import { Children, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

/** Shows its children as a numbered list. Each child is a text. */
export function StepList({ children }: { children: ReactNode }) {
  const { colors } = useTheme();
  const text = [styles.text, { color: colors.onSurface }];
  return (
    <View style={styles.list}>
      {Children.map(children, (step, index) => (
        <View style={styles.row}>
          <Text style={text}>{`${index + 1}.`}</Text>
          <Text style={[text, styles.content]}>{step}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 8, paddingHorizontal: 16 },
  row: { flexDirection: 'row', gap: 8 },
  text: { fontSize: 15, lineHeight: 22 },
  content: { flex: 1 },
});
