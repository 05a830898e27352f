import type { ScaledSize } from 'react-native';
import type { MaterialIconName } from '@/ui/controls/Icon';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { TEXT_SIZE } from './messageSnackbarStyles';
import type { ToastMessageInfo, ToastType } from './useMessageStore';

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

const READING_MS_PER_CHARACTER = 100;

/** Also a long text can be read to its end; that of a notification is cut short anyway. */
export function getDefaultDuration({ type, message, title }: ToastMessageInfo): number {
  const readingMs = title ? 0 : message.length * READING_MS_PER_CHARACTER;
  return Math.max(DEFAULT_DURATIONS[type], readingMs);
}

/** The icon, the cross and what lies around them. */
const AROUND_TEXT = 80;

/**
 * Whether three lines between the head's controls hold the text, or a single one where they are short.
 * Others are read below the head.
 */
export function fitsTitle(
  { message, title }: ToastMessageInfo,
  { width, fontScale }: Pick<ScaledSize, 'width' | 'fontScale'>,
): boolean {
  const perLine = Math.max(0, Math.floor((width - AROUND_TEXT) / (TEXT_SIZE * fontScale)));
  const lines = message.split('\n').map(({ length }) => Math.ceil(length / perLine));
  return !title && lines.reduce((sum, count) => sum + count) <= (perLine > 4 ? 3 : 1);
}
