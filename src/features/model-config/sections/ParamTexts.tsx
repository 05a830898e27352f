import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

type ParamTextsProps = { title: string; text: string; textLines: number };

/** The name of a parameter above its value or description. */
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

/** Shared by all rows of a section, whether they end in a chevron or a switch. */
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
