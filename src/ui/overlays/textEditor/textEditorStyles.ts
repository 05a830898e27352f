import { StyleSheet } from 'react-native';
import { DARK_THEME } from '@/ui/theme/theme';

const { colors } = DARK_THEME;

export const styles = StyleSheet.create({
  screen: { backgroundColor: colors.background },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    paddingBottom: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.divider,
  },
  headerLeft: { width: 64, alignItems: 'flex-start' },
  headerRight: { width: 64, alignItems: 'flex-end' },
  title: {
    flex: 1,
    fontSize: 17,
    fontWeight: '600',
    textAlign: 'center',
    color: colors.onSurface,
  },
  done: { fontSize: 16, fontWeight: '600', color: colors.primary },
  fill: { flex: 1 },
  body: { flex: 1, paddingHorizontal: 16, paddingTop: 12 },
  input: {
    flex: 1,
    padding: 0,
    fontSize: 16,
    lineHeight: 24,
    textAlignVertical: 'top',
    color: colors.onSurface,
  },
  counter: { marginTop: 8, fontSize: 12, textAlign: 'right', color: colors.textMuted },
});
