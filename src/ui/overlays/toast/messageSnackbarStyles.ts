import { StyleSheet } from 'react-native';
import { CURRENT_THEME } from '@/ui/theme/theme';

export const messageSnackbarStyles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  /** While the card fades away, a second tap must not run its action again. */
  inert: { pointerEvents: 'none' },
  place: { marginHorizontal: 16 },
  card: {
    borderRadius: 14,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: CURRENT_THEME.colors.border,
    boxShadow: '0 6px 20px rgba(0, 0, 0, 0.12)',
  },
  notificationCard: {
    borderRadius: 16,
    borderWidth: 0,
    backgroundColor: 'rgba(218, 231, 243, 0.96)',
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    paddingHorizontal: 14,
    paddingVertical: 12,
  },
  text: { flex: 1, fontSize: 15, lineHeight: 21 },
  notificationIcon: { alignItems: 'center', justifyContent: 'center', width: 42, height: 42 },
  notificationTexts: { flex: 1, gap: 2 },
  notificationTitle: { fontSize: 15, lineHeight: 20, fontWeight: '700', color: '#111111' },
  notificationText: { fontSize: 14, lineHeight: 19, color: '#111111' },
  notificationTime: { alignSelf: 'flex-start', marginTop: 3, color: '#526B84' },
});
