import type { ScaledSize } from 'react-native';
import type { MaterialIconName } from '@/ui/controls/Icon';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { TEXT_SIZE } from './messageSnackbarStyles';
import type { ToastMessageInfo, ToastType } from './useMessageStore';

type MessageDisplayInfo = {
  backgroundColor: string;
  textColor: string;
  /** A spinner if there is no name. */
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

/**
 * Returns a duration that is long enough to read the text. For a notification, the text's length is
 * ignored, because at most two lines are shown.
 */
export function getDefaultDuration({ type, message, title }: ToastMessageInfo): number {
  const readingMs = title ? 0 : message.length * READING_MS_PER_CHARACTER;
  return Math.max(DEFAULT_DURATIONS[type], readingMs);
}

/** The width of the icon, the close button and the space around them. */
const WIDTH_AROUND_TEXT = 80;

/**
 * Returns whether a toast fits over the header's title. Its text may take three lines, but only one
 * line if the toast is so narrow that a line holds at most four characters.
 */
export function fitsTitle(
  { message, title }: ToastMessageInfo,
  { width, fontScale }: Pick<ScaledSize, 'width' | 'fontScale'>,
): boolean {
  const charactersPerLine = Math.max(
    0,
    Math.floor((width - WIDTH_AROUND_TEXT) / (TEXT_SIZE * fontScale)),
  );
  const lineCounts = message.split('\n').map(({ length }) => Math.ceil(length / charactersPerLine));
  return (
    !title && lineCounts.reduce((sum, count) => sum + count) <= (charactersPerLine > 4 ? 3 : 1)
  );
}
