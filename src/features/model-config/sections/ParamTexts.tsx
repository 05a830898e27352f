import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

type ParamTextsProps = { title: string; text: string; textLines: number };

/** A parameter's name over its value or what it does. */
export function ParamTexts({ title, text, textLines }: ParamTextsProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.texts}>
      <Text style={[styles.title, { color: colors.onSurface }]}>{title}</Text>
      <Text numberOfLines={textLines} style={[styles.text, { color: colors.textSecondaryOnLight }]}>
        {text}
      </Text>
    </View>
  );
}

/** Of every row in a section, whatever stands at its right. */
export const paramRowStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 60,
    paddingVertical: 8,
    paddingLeft: 16,
    paddingRight: 12,
  },
});

const styles = StyleSheet.create({
  texts: { flex: 1 },
  title: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
  text: { fontSize: 13, lineHeight: 20 },
});
