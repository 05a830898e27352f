import { CURRENT_THEME } from '@/ui/theme/theme';

const { colors } = CURRENT_THEME;

export const USER_CENTER_COLORS = {
  bg: '#F7F7F7',
  surface: colors.surface,
  surfaceMuted: colors.surfaceMuted,
  border: colors.border,
  textStrong: '#333333',
  text: colors.textPrimaryOnLight,
  textBody: colors.textSecondaryOnLight,
  textSecondary: colors.textTertiaryOnLight,
  textHint: '#B2B2B2',
  primary: colors.primary,
  onPrimary: colors.onPrimary,
};
