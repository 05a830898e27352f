import { StyleSheet } from 'react-native';
import { type AppTheme, CURRENT_THEME, DARK_THEME } from '@/ui/theme/theme';

type ToneStyle = { block: string; blockRadius: number; hairline: string; pressedRow: string };

function createStyles({ colors }: AppTheme, toneStyle: ToneStyle) {
  return StyleSheet.create({
    sheet: { maxHeight: '92%', paddingHorizontal: 8, gap: 8 },
    block: {
      flexGrow: 0,
      overflow: 'hidden',
      borderRadius: toneStyle.blockRadius,
      backgroundColor: toneStyle.block,
    },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 8,
      padding: 16,
    },
    rowBelow: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: toneStyle.hairline },
    pressedRow: { backgroundColor: toneStyle.pressedRow },
    disabledRow: { opacity: 0.45 },
    label: { flexShrink: 1, fontSize: 17, textAlign: 'center', color: colors.textPrimaryOnLight },
    destructiveLabel: { color: colors.notificationBadge },
    emphasizedLabel: { color: DARK_THEME.colors.primary, fontWeight: '600' },
    cancelLabel: { fontWeight: '600' },
  });
}

export const lightStyles = createStyles(CURRENT_THEME, {
  block: CURRENT_THEME.colors.surface,
  blockRadius: 12,
  hairline: CURRENT_THEME.colors.outline,
  pressedRow: CURRENT_THEME.colors.surfaceMuted,
});

export const darkStyles = createStyles(DARK_THEME, {
  block: DARK_THEME.colors.surfaceElevated,
  blockRadius: 14,
  hairline: DARK_THEME.colors.divider,
  pressedRow: DARK_THEME.colors.divider,
});
