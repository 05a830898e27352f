import { StyleSheet } from 'react-native';

/** The colours of the account settings and the profile editor. */
export const COLORS = {
  screenBg: '#EDEDED',
  white: '#FFFFFF',
  label: '#000000',
  value: '#888888',
  divider: '#E5E5E5',
  chevron: '#C8C8C8',
  pressed: '#ECECEC',
};

export const styles = StyleSheet.create({
  screen: { flexGrow: 1, paddingBottom: 24, backgroundColor: COLORS.screenBg },
  group: { marginBottom: 8, backgroundColor: COLORS.white },
  divider: { height: StyleSheet.hairlineWidth, marginLeft: 16, backgroundColor: COLORS.divider },

  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 54,
    paddingHorizontal: 16,
  },
  tallRow: { minHeight: 80 },
  rowPressed: { backgroundColor: COLORS.pressed },
  label: { minWidth: 80, fontSize: 17, lineHeight: 24, color: COLORS.label },
  wideLabel: { minWidth: 110 },
  navLabel: { flex: 1 },
  valueArea: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 8,
  },
  value: { flexShrink: 1, fontSize: 15, lineHeight: 22, color: COLORS.value },
  /** Compensates for the space around the icon's glyph. */
  chevron: { marginHorizontal: -7 },
  unverified: { flexShrink: 0, fontSize: 12, lineHeight: 22, color: '#FA8C16' },

  actionRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 54,
    paddingHorizontal: 16,
  },
  actionText: { flexShrink: 1, fontSize: 17, lineHeight: 24, color: COLORS.label },
  destructiveText: { color: '#FA5151' },
});
