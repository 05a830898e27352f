import type { MD3Theme } from 'react-native-paper';
import { MD3DarkTheme, MD3LightTheme } from 'react-native-paper/lib/module/styles/themes';
import { ColorTone } from '@/shared/color-tone';
import { isPlainObject } from '@/shared/util/values';

export type AppThemeColors = {
  background: string;
  splashBackground: string;
  surface: string;
  surfaceElevated: string;
  surfaceMuted: string;
  footerBg: string;
  border: string;
  divider: string;
  outline: string;
  outlineLight: string;
  onBackground: string;
  onSurface: string;
  onSurfaceVariant: string;
  onPrimary: string;
  textPrimaryOnLight: string;
  textSecondaryOnLight: string;
  textTertiaryOnLight: string;
  textMuted: string;
  textPlaceholder: string;
  textSecondary: string;
  textHintOnLight: string;
  primary: string;
  success: string;
  primaryDisabled: string;
  primaryContainer: string;
  secondary: string;
  secondaryContainer: string;
  selectedBorder: string;
  chipIdleBorder: string;
  sheetOverlay: string;
  energyStone: string;
  notificationBadge: string;
  menuDelete: string;
  moderationPendingText: string;
  moderationRejectedText: string;
  chatListBg: string;
  chatBubbleSelf: string;
  chatBubbleOther: string;
  chatTimeText: string;
  chatHeaderBg: string;
  chatHeaderText: string;
  chatInputBarBg: string;
  chatStageDirectionText: string;
  chatSendInactive: string;
};

export const BASE_THEME_SPACING = {
  none: 0,
  xxs: 2,
  xs: 4,
  sm: 8,
  md: 12,
  lg: 16,
  xl: 20,
  xxl: 24,
  xxxl: 32,
};

export const BASE_THEME_RADII = { none: 0, sm: 4, md: 8, lg: 12, xl: 16, pill: 999 };

export const BASE_THEME_TYPOGRAPHY = {
  caption: 12,
  footnote: 13,
  subhead: 14,
  body: 15,
  callout: 16,
  headline: 17,
  title3: 20,
  title2: 22,
  title1: 30,
};

export const APP_FONT_FAMILY = 'sans-serif';

export type AppThemeSpacing = typeof BASE_THEME_SPACING;
export type AppThemeRadii = typeof BASE_THEME_RADII;
export type AppThemeFonts = MD3Theme['fonts'] & { family: string };

export type AppTheme = Omit<MD3Theme, 'colors' | 'fonts'> & {
  colors: MD3Theme['colors'] & AppThemeColors;
  fonts: AppThemeFonts;
  spacing: AppThemeSpacing;
  radii: AppThemeRadii;
  typography: typeof BASE_THEME_TYPOGRAPHY;
};

export const BASE_THEME_COLORS: AppThemeColors = {
  background: '#FFFFFF',
  splashBackground: '#000000',
  surface: '#FFFFFF',
  surfaceElevated: '#FFFFFF',
  surfaceMuted: '#F5F5F5',
  footerBg: '#FFFFFF',
  border: '#EDEDED',
  divider: '#EDEDED',
  outline: '#E0E0E0',
  outlineLight: '#E0E0E0',
  onBackground: '#000000',
  onSurface: '#000000',
  onSurfaceVariant: '#999999',
  onPrimary: '#FFFFFF',
  textPrimaryOnLight: '#333333',
  textSecondaryOnLight: '#666666',
  textTertiaryOnLight: '#999999',
  textMuted: '#999999',
  textPlaceholder: '#B2B2B2',
  textSecondary: '#666666',
  textHintOnLight: '#B2B2B2',
  primary: '#07C160',
  success: '#07C160',
  primaryDisabled: '#91D5A8',
  primaryContainer: '#E8F8F0',
  secondary: '#576B95',
  secondaryContainer: '#E8ECF2',
  selectedBorder: '#07C160',
  chipIdleBorder: '#D8D8DE',
  sheetOverlay: 'rgba(0, 0, 0, 0.45)',
  energyStone: '#FFD700',
  notificationBadge: '#FF4D4F',
  menuDelete: '#FA5151',
  moderationPendingText: '#fbbf24',
  moderationRejectedText: '#ef4444',
  chatListBg: '#EDEDED',
  chatBubbleSelf: '#95EC69',
  chatBubbleOther: '#FFFFFF',
  chatTimeText: '#888888',
  chatHeaderBg: '#FFFFFF',
  chatHeaderText: '#000000',
  chatInputBarBg: '#F7F7F7',
  chatStageDirectionText: '#777777',
  chatSendInactive: '#C0C0C0',
};

/** Merges objects recursively. Arrays and other values of the patch replace those of the base. */
export function deepMergeTheme<Base extends object, Patch extends object>(
  base: Base,
  patch: Patch,
): Base & Patch {
  const merged = new Map<string, unknown>(Object.entries(base));
  for (const [key, value] of Object.entries(patch)) {
    const current = merged.get(key);
    merged.set(
      key,
      isPlainObject(value) && isPlainObject(current) ? deepMergeTheme(current, value) : value,
    );
  }
  return Object.fromEntries(merged) as Base & Patch;
}

export function mergeThemeColors(patch: Partial<AppThemeColors>): AppThemeColors {
  return deepMergeTheme(BASE_THEME_COLORS, patch);
}

export function createAppFonts(baseFonts: MD3Theme['fonts']): AppThemeFonts {
  return {
    ...baseFonts,
    headlineSmall: {
      ...baseFonts.headlineSmall,
      fontSize: 18,
      lineHeight: 24,
      letterSpacing: 0.15,
      fontWeight: '600',
    },
    family: APP_FONT_FAMILY,
  };
}

export function createAppTheme(
  colors: AppThemeColors,
  tone: ColorTone = ColorTone.Light,
  overrides: { spacing?: Partial<AppThemeSpacing>; radii?: Partial<AppThemeRadii> } = {},
): AppTheme {
  const isDark = tone === ColorTone.Dark;
  const paperTheme = isDark ? MD3DarkTheme : MD3LightTheme;
  return {
    ...paperTheme,
    dark: isDark,
    colors: {
      ...paperTheme.colors,
      ...colors,
      surfaceVariant: colors.surfaceMuted,
      outlineVariant: colors.divider,
      elevation: {
        level0: colors.background,
        level1: colors.surface,
        level2: colors.surfaceElevated,
        level3: colors.surfaceElevated,
        level4: colors.surfaceElevated,
        level5: colors.surfaceElevated,
      },
    },
    fonts: createAppFonts(paperTheme.fonts),
    spacing: { ...BASE_THEME_SPACING, ...overrides.spacing },
    radii: { ...BASE_THEME_RADII, ...overrides.radii },
    typography: BASE_THEME_TYPOGRAPHY,
  };
}

export const BASE_THEME = createAppTheme(BASE_THEME_COLORS);
export const LIGHT_THEME = BASE_THEME;

export const PINK_THEME: AppTheme = deepMergeTheme(BASE_THEME, {
  colors: mergeThemeColors({
    primary: '#FF79A7',
    primaryDisabled: '#FFB8CE',
    primaryContainer: '#FFF2F7',
    chatBubbleSelf: '#FFD1E0',
  }),
});

export const DARK_THEME_COLORS = mergeThemeColors({
  background: '#000000',
  surface: '#1C1C1E',
  surfaceElevated: '#2C2C2E',
  surfaceMuted: '#2C2C2E',
  footerBg: '#0A0A0A',
  border: 'rgba(255, 255, 255, 0.08)',
  divider: 'rgba(255, 255, 255, 0.08)',
  outline: 'rgba(255, 255, 255, 0.16)',
  onBackground: '#FFFFFF',
  onSurface: '#FFFFFF',
  onSurfaceVariant: 'rgba(255, 255, 255, 0.72)',
  textPrimaryOnLight: '#FFFFFF',
  textSecondaryOnLight: 'rgba(255, 255, 255, 0.72)',
  textTertiaryOnLight: 'rgba(255, 255, 255, 0.48)',
  textMuted: 'rgba(255, 255, 255, 0.48)',
  textPlaceholder: 'rgba(255, 255, 255, 0.36)',
  textHintOnLight: 'rgba(255, 255, 255, 0.36)',
  primary: '#FF2D78',
  primaryDisabled: 'rgba(255, 45, 120, 0.42)',
  primaryContainer: '#2C2C2E',
  secondary: '#8B5CF6',
  secondaryContainer: 'rgba(139, 92, 246, 0.2)',
  selectedBorder: '#8B5CF6',
  chipIdleBorder: 'rgba(255, 255, 255, 0.16)',
  chatListBg: '#000000',
  chatBubbleSelf: '#3A2130',
  chatBubbleOther: '#2C2C2E',
  chatTimeText: 'rgba(255, 255, 255, 0.48)',
  chatHeaderBg: '#1C1C1E',
  chatHeaderText: '#FFFFFF',
  chatInputBarBg: '#1C1C1E',
  chatStageDirectionText: 'rgba(255, 255, 255, 0.48)',
  chatSendInactive: 'rgba(255, 255, 255, 0.24)',
});

export const DARK_THEME = createAppTheme(DARK_THEME_COLORS, ColorTone.Dark);

export const CURRENT_THEME = PINK_THEME;
