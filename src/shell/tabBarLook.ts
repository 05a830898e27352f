import { CURRENT_THEME } from '@/ui/theme/theme';

export const TAB_BAR_SKIN_UI = {
  default: {
    activeColor: CURRENT_THEME.colors.primary,
    inactiveColor: '#202020',
    backgroundColor: CURRENT_THEME.colors.surface,
    borderColor: '#E0E0E0',
    showLabels: true,
    iconSize: 26,
  },
  immersive: {
    activeColor: '#FFFFFF',
    inactiveColor: 'rgba(255, 255, 255, 0.45)',
    backgroundColor: 'transparent',
    borderColor: 'transparent',
    showLabels: false,
    iconSize: 26,
  },
};
