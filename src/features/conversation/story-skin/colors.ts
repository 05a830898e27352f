export const SKIT_COLORS = {
  pageFallback: '#0B0B0F',
  textPrimary: '#FFFFFF',
  textMuted: 'rgba(255, 255, 255, 0.78)',
  textFaint: 'rgba(255, 255, 255, 0.48)',
  actionBtnBg: 'rgba(0, 0, 0, 0.22)',
  inputBarBg: 'rgba(18, 18, 24, 0.78)',
  glassBorder: 'rgba(255, 255, 255, 0.22)',
  bubbleBg: '#1A1A1F',
  bubbleSelfBg: 'rgba(255, 255, 255, 0.82)',
  bubbleSelfText: 'rgba(40, 40, 48, 0.92)',
  directionModeBg: 'rgba(255, 186, 92, 0.15)',
  directionModeBorder: 'rgba(255, 186, 92, 0.72)',
  metaName: 'rgba(28, 28, 32, 0.92)',
  metaMuted: 'rgba(48, 48, 56, 0.62)',
} as const;

/** Keeps text readable on the story's image, whatever its colours. */
export const SKIT_TEXT_SHADOW = {
  textShadowColor: 'rgba(0, 0, 0, 0.72)',
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 3,
} as const;
