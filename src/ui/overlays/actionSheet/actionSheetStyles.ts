import { StyleSheet } from 'react-native';
import { type AppTheme, CURRENT_THEME, DARK_THEME } from '@/ui/theme/theme';

type ToneStyle = {
  blockColor: string;
  blockRadius: number;
  hairlineColor: string;
  pressedRowColor: string;
};

function createStyles({ colors }: AppTheme, toneStyle: ToneStyle) {
  return StyleSheet.create({
    sheet: { maxHeight: '92%', paddingHorizontal: 8, gap: 8 },
    block: {
      flexGrow: 0,
      overflow: 'hidden',
      borderRadius: toneStyle.blockRadius,
      backgroundColor: toneStyle.blockColor,
    },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 8,
      padding: 16,
    },
    rowBelow: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: toneStyle.hairlineColor },
    pressedRow: { backgroundColor: toneStyle.pressedRowColor },
    disabledRow: { opacity: 0.45 },
    label: { flexShrink: 1, fontSize: 17, textAlign: 'center', color: colors.textPrimaryOnLight },
    destructiveLabel: { color: colors.notificationBadge },
    emphasizedLabel: { color: DARK_THEME.colors.primary, fontWeight: '600' },
    cancelLabel: { fontWeight: '600' },
  });
}

export const lightStyles = createStyles(CURRENT_THEME, {
  blockColor: CURRENT_THEME.colors.surface,
  blockRadius: 12,
  hairlineColor: CURRENT_THEME.colors.outline,
  pressedRowColor: CURRENT_THEME.colors.surfaceMuted,
});

export const darkStyles = createStyles(DARK_THEME, {
  blockColor: DARK_THEME.colors.surfaceElevated,
  blockRadius: 14,
  hairlineColor: DARK_THEME.colors.divider,
  pressedRowColor: DARK_THEME.colors.divider,
});
