import { StyleSheet } from 'react-native';
import { AUTH_LAYOUT } from '@/ui/theme/authLayout';
import { CURRENT_THEME } from '@/ui/theme/theme';

/** "auth" on the sign-in pages, "modal" inside the full-screen editors of the account settings. */
export type FormRowVariant = 'auth' | 'modal';

const { colors } = CURRENT_THEME;
const text = { fontSize: AUTH_LAYOUT.bodyFontSize, lineHeight: 24, color: colors.onSurface };

export const formRowStyles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 56 },
  auth: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: colors.outline },
  modal: { paddingHorizontal: 16, backgroundColor: colors.surface },
  label: { ...text, width: AUTH_LAYOUT.formLabelWidth },
  value: { ...text, flex: 1 },
  input: {
    ...text,
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    padding: 0,
  },
  /** The tap area is taller than the visible pill. */
  sendButton: { height: 44, marginLeft: 8, justifyContent: 'center' },
  sendPill: {
    minWidth: 88,
    height: 36,
    paddingHorizontal: 12,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surfaceMuted,
  },
  pressed: { opacity: 0.6 },
  sendText: { fontSize: 13, color: colors.textPrimaryOnLight },
  authSendTextDisabled: { color: colors.textHintOnLight },
  modalSendTextDisabled: { color: '#C7C7C7' },
});
