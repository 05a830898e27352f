import { StyleSheet, Text } from 'react-native';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';

/** Shown at the end of a list whose next page could not be loaded. */
export function LoadMoreFailure({ onRetry }: { onRetry: () => void }) {
  const { colors } = useTheme();
  return (
    <PressableExt onPress={onRetry} style={styles.line}>
      <Text style={[styles.text, { color: colors.primary }]}>加载失败，点此重试</Text>
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: 52, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 13, lineHeight: 18 },
});
