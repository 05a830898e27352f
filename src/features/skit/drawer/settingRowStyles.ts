import { StyleSheet } from 'react-native';

/** Of every one-line row of the drawer, whatever stands at its right. */
export const settingRowStyles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 46 },
  divider: { borderBottomWidth: StyleSheet.hairlineWidth },
  label: { fontSize: 14, lineHeight: 21 },
  /** Takes back the room that the icon leaves around its glyph. */
  chevron: { marginRight: -6 },
});
