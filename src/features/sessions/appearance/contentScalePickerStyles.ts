import { StyleSheet } from 'react-native';
import { ColorTone } from '@/shared/color-tone';
import { type AppTheme, CURRENT_THEME, DARK_THEME } from '@/ui/theme/theme';

type Sizes = { titleSize: number; paddingVertical: number };

const createStyles = ({ colors }: AppTheme, { titleSize, paddingVertical }: Sizes) =>
  StyleSheet.create({
    row: { gap: 8, minHeight: 64, paddingVertical },
    padded: { paddingHorizontal: 16 },
    bottomBorder: {
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: colors.divider,
    },
    title: { fontSize: titleSize, lineHeight: titleSize * 1.5, color: colors.onSurface },
    options: { flexDirection: 'row', gap: 8 },
    option: {
      flex: 1,
      flexDirection: 'row',
      gap: 4,
      alignItems: 'center',
      justifyContent: 'center',
      minHeight: 34,
      paddingHorizontal: 8,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: colors.divider,
      backgroundColor: colors.surfaceMuted,
    },
    chosenOption: { borderColor: colors.primary, backgroundColor: colors.surface },
    pressed: { opacity: 0.6 },
    label: { fontSize: 13, lineHeight: 20, color: colors.textSecondaryOnLight },
    chosenLabel: { fontWeight: '600', color: colors.onSurface },
  });

const LIGHT_STYLES = createStyles(CURRENT_THEME, { titleSize: 16, paddingVertical: 12 });
const DARK_STYLES = createStyles(DARK_THEME, { titleSize: 14, paddingVertical: 10 });

export function getContentScalePickerStyles(tone: ColorTone) {
  return tone === ColorTone.Dark ? DARK_STYLES : LIGHT_STYLES;
}
