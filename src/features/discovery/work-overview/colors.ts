export const WORK_OVERVIEW_COLORS = {
  pageBg: '#12141A',
  surface: 'rgba(28, 30, 38, 0.92)',
  surfaceSolid: '#1C1E26',
  textPrimary: '#FFFFFF',
  textSecondary: 'rgba(255, 255, 255, 0.62)',
  textFaint: 'rgba(255, 255, 255, 0.42)',
  border: 'rgba(255, 255, 255, 0.18)',
  glass: 'rgba(18, 18, 24, 0.55)',
  badgeBg: '#FFFFFF',
  badgeText: '#1A1A1A',
  tabActive: '#FFFFFF',
  tabInactive: 'rgba(255, 255, 255, 0.55)',
} as const;

export const WORK_OVERVIEW_HERO_SCRIM_COLORS = [
  'rgba(18,20,26,0)',
  'rgba(18,20,26,0.12)',
  'rgba(18,20,26,0.62)',
  'rgba(18,20,26,0.96)',
] as const;
export const WORK_OVERVIEW_HERO_SCRIM_LOCATIONS = [0, 0.28, 0.62, 1] as const;
