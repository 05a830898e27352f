import { StyleSheet } from 'react-native';
import { AUTH_LAYOUT } from '@/ui/theme/authLayout';
import { CURRENT_THEME } from '@/ui/theme/theme';

const { colors } = CURRENT_THEME;

export const authScreenLayoutStyles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.surface },
  header: { height: 48, paddingHorizontal: 8, alignItems: 'flex-start', justifyContent: 'center' },
  scrollContent: { flexGrow: 1, paddingHorizontal: AUTH_LAYOUT.horizontalPadding },
  brandBlock: { marginTop: 20, marginBottom: 32 },
  pageTitle: {
    marginTop: AUTH_LAYOUT.authBodyTopSpacing,
    marginBottom: 32,
    fontSize: AUTH_LAYOUT.titleFontSize,
    lineHeight: 30,
    fontWeight: '600',
    textAlign: 'center',
    color: colors.onSurface,
  },
  phoneHero: {
    alignItems: 'center',
    minHeight: 170,
    marginTop: AUTH_LAYOUT.authBodyTopSpacing,
    marginBottom: 16,
  },
  avatar: {
    width: 72,
    height: 72,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.primaryContainer,
  },
  phoneDisplay: {
    marginTop: 20,
    fontSize: AUTH_LAYOUT.phoneDisplayFontSize,
    lineHeight: 34,
    fontWeight: '600',
    textAlign: 'center',
    color: colors.onSurface,
  },
  phoneHeroHint: {
    marginTop: 8,
    fontSize: AUTH_LAYOUT.switchAuthModeFontSize,
    lineHeight: 21,
    color: colors.textTertiaryOnLight,
  },
  screenFooter: { marginTop: 'auto', paddingTop: 32, gap: 12 },
  footerLinks: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
  footerDivider: {
    width: StyleSheet.hairlineWidth,
    height: 14,
    backgroundColor: colors.outline,
  },
});
