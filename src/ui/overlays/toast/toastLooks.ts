import type { MaterialIconName } from '@/ui/controls/Icon';
import { CURRENT_THEME } from '@/ui/theme/theme';
import type { ToastType } from './useMessageStore';

type MessageDisplayInfo = {
  backgroundColor: string;
  textColor: string;
  /** Without a name a spinner. */
  icon: { name?: MaterialIconName; size?: number; color: string };
};

const { colors } = CURRENT_THEME;
const card = { backgroundColor: colors.surface, textColor: colors.textPrimaryOnLight };

export const MESSAGE_DISPLAY_INFOS: Record<ToastType, MessageDisplayInfo> = {
  success: { ...card, icon: { name: 'check-circle', size: 24, color: colors.success } },
  info: { ...card, icon: { name: 'information', size: 20, color: '#667085' } },
  warning: { ...card, icon: { name: 'alert-box', size: 24, color: colors.moderationPendingText } },
  error: { ...card, icon: { name: 'close-circle', size: 24, color: colors.notificationBadge } },
  loading: { ...card, icon: { color: colors.textSecondaryOnLight } },
};

const DEFAULT_DURATIONS: Record<ToastType, number> = {
  success: 3000,
  info: 4000,
  warning: 5000,
  error: 7000,
  loading: 4000,
};

export function getDefaultDuration(type: ToastType): number {
  return DEFAULT_DURATIONS[type];
}
