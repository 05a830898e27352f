import { StyleSheet } from 'react-native';
import { CURRENT_THEME, DARK_THEME } from '@/ui/theme/theme';

export const styles = StyleSheet.create({
  sheet: {
    width: '100%',
    overflow: 'hidden',
    backgroundColor: CURRENT_THEME.colors.surface,
  },
  sheetDark: { backgroundColor: DARK_THEME.colors.surface },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 48,
    paddingHorizontal: 4,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: CURRENT_THEME.colors.outline,
  },
  headerDark: { borderBottomColor: DARK_THEME.colors.divider },
  close: { minWidth: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  title: {
    flex: 1,
    fontSize: 16,
    fontWeight: '600',
    textAlign: 'center',
    color: CURRENT_THEME.colors.onSurface,
  },
  titleDark: { color: DARK_THEME.colors.onSurface },
  headerRight: { minWidth: 44, alignItems: 'center', justifyContent: 'center' },
  body: { flex: 1 },
});
