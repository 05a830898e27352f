import { StyleSheet } from 'react-native';
import { CURRENT_THEME, DARK_THEME } from '@/ui/theme/theme';

export const CONTENT_MAX_HEIGHT = 500;
/** The approximate height of everything in a dialog except its content. */
export const DIALOG_CHROME_HEIGHT = 160;
export const DIALOG_OUTER_MARGIN = 24;

const light = CURRENT_THEME.colors;
const dark = DARK_THEME.colors;
const hairline = StyleSheet.hairlineWidth;

export const styles = StyleSheet.create({
  dialog: {
    overflow: 'hidden',
    marginHorizontal: DIALOG_OUTER_MARGIN,
    borderRadius: 12,
    borderWidth: hairline,
    borderColor: light.outline,
    backgroundColor: light.surface,
  },
  dialogDark: { borderColor: dark.chipIdleBorder, backgroundColor: dark.surfaceElevated },
  defaultDialog: {},
  successDialog: {},
  errorDialog: {},
  warningDialog: {},
  confirmDialog: {},

  title: {
    paddingTop: 24,
    paddingHorizontal: 20,
    paddingBottom: 12,
    fontSize: 17,
    fontWeight: '600',
    textAlign: 'center',
    color: light.onSurface,
  },
  titleAlone: { paddingBottom: 24 },
  titleDark: { color: dark.onSurface },

  contentContainer: { flexGrow: 0, flexShrink: 1 },
  contentContainerDark: {},
  scrollContent: { paddingHorizontal: 20, paddingBottom: 16 },
  scrollContentDark: { paddingTop: 4, paddingBottom: 20 },
  content: { fontSize: 15, lineHeight: 24, textAlign: 'left', color: light.textPrimaryOnLight },
  contentDark: { color: dark.textSecondaryOnLight },

  actionBar: {
    flexDirection: 'row',
    minHeight: 48,
    borderTopWidth: hairline,
    borderTopColor: light.outline,
  },
  actionBarDark: { borderTopColor: dark.divider },
  actionBtn: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    paddingVertical: 14,
  },
  actionBtnPressed: { backgroundColor: light.surfaceMuted },
  actionBtnPressedDark: { backgroundColor: dark.divider },
  actionDividerV: { width: hairline, backgroundColor: light.outline },
  actionDividerVDark: { backgroundColor: dark.divider },

  actionBtnText: { fontSize: 17 },
  actionBtnTextConfirm: { color: light.success, fontWeight: '500' },
  actionBtnTextDestructive: { color: '#FA5151', fontWeight: '500' },
  actionBtnTextWarning: { color: light.moderationPendingText, fontWeight: '500' },
  actionBtnTextCancel: { color: light.onSurface, fontWeight: '400' },
  actionBtnTextCancelDark: { color: dark.textSecondaryOnLight },
  actionBtnTextDisabled: { color: '#C8C8C8', fontWeight: '400' },
  actionBtnTextDisabledDark: { color: dark.textMuted },
  // Small enough for the seconds to fit beside "取消" on a narrow phone.
  actionBtnTextCountdown: { fontSize: 15 },
  actionBtnTextCountdownDark: { color: dark.textMuted },
});
