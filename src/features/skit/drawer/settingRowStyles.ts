import { StyleSheet } from 'react-native';

export const settingRowStyles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 46 },
  divider: { borderBottomWidth: StyleSheet.hairlineWidth },
  label: { fontSize: 14, lineHeight: 21 },
  /** Offsets the space that the icon has around its glyph. */
  chevron: { marginRight: -6 },
});
