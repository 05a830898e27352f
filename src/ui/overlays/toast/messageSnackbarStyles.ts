import { StyleSheet } from 'react-native';
import { CURRENT_THEME } from '@/ui/theme/theme';

export const TEXT_SIZE = 15;

export const messageSnackbarStyles = StyleSheet.create({
  /**
   * Only as high as the toast. Otherwise, a screen reader would find the layer when the user
   * explores an empty page by touch.
   */
  layer: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  inert: { pointerEvents: 'none' },
  /** Covers the title, so that the header's buttons and the first field below stay usable. */
  overTitle: { alignSelf: 'center' },
  belowHeader: { marginHorizontal: 16 },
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
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, padding: 12 },
  /** Less padding, because a toast over the title can have three lines. */
  flatRow: { paddingVertical: 4 },
  text: { flexGrow: 1, flexShrink: 1, minWidth: 0, fontSize: TEXT_SIZE, lineHeight: 20 },
  notificationIcon: { alignItems: 'center', justifyContent: 'center', width: 42, height: 42 },
  notificationTexts: { flex: 1, gap: 2 },
  notificationTitle: { fontSize: 15, lineHeight: 20, fontWeight: '700', color: '#111111' },
  notificationText: { fontSize: 14, lineHeight: 19, color: '#111111' },
  notificationTime: { alignSelf: 'flex-start', marginTop: 3, color: '#526B84' },
});
