import { StyleSheet, Text, View } from 'react-native';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { useIsLate } from '@/ui/hooks/useIsLate';
import { useTheme } from '@/ui/theme/useTheme';

/** Stays invisible during a short wait. */
export function WaitingHint({ text }: { text: string }) {
  const { colors } = useTheme();
  const isLate = useIsLate();
  return (
    <View style={[styles.area, !isLate && styles.hidden]}>
      <ActivityIndicatorExt size="small" animating={isLate} />
      <Text style={[styles.text, { color: colors.textTertiaryOnLight }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { alignItems: 'center', gap: 12, padding: 16 },
  hidden: { opacity: 0 },
  text: { fontSize: 15, lineHeight: 22, fontStyle: 'italic', textAlign: 'center' },
});
