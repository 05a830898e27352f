import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { resolveRouteScreenChrome } from '@/ui/navigation/routeLookups';
import { useHrefRoute } from '@/ui/navigation/useHrefRoute';
import { useTheme } from '@/ui/theme/useTheme';

/** Holds the place of a screen that is still to come. */
export function ComingPage() {
  const { pageTitle } = resolveRouteScreenChrome(useHrefRoute());
  const { colors } = useTheme();
  return (
    <View style={styles.page}>
      <Icon name="sprout-outline" size={44} color={colors.primary} />
      {pageTitle && <Text style={[styles.title, { color: colors.onSurface }]}>{pageTitle}</Text>}
      <Text style={[styles.note, { color: colors.textTertiaryOnLight }]}>
        这里还在准备中，很快和你见面
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 10, minHeight: 320 },
  title: { fontSize: 20, fontWeight: '600' },
  note: { fontSize: 14, lineHeight: 20 },
});
