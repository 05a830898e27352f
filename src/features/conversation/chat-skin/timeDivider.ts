import type { ChatMessage } from '@/shared/chat/message-list';
import { dayjs } from '@/shared/dates';
import { toFiniteNumberOrNull } from '@/shared/util/values';

const DIVIDED_AFTER_MS = 300_000;

/** Whether a time divider precedes the message. `previousTime` is the time of the message above. */
export function shouldShowTimeBefore(
  index: number,
  messages: readonly ChatMessage[],
  previousTime: number | null,
): boolean {
  const time = toFiniteNumberOrNull(messages[index]?.createdAt);
  if (index === 0 || time === null || previousTime === null) return true;
  return time - previousTime >= DIVIDED_AFTER_MS || startOfDay(time) !== startOfDay(previousTime);
}

/** Avoids the date library, which would be too slow in long chats. */
function startOfDay(time: number): number {
  return new Date(time).setHours(0, 0, 0, 0);
}

/** Formats the time in the device's time zone. */
export function formatTimeDividerText(time: number | null, now = Date.now()): string {
  if (time === null) return '-';
  const moment = dayjs(time);
  const today = dayjs(now).startOf('day');
  if (!moment.isBefore(today)) return moment.format('今天 HH:mm');
  if (!moment.isBefore(today.subtract(1, 'day'))) return moment.format('昨天 HH:mm');
  return moment.format(moment.isSame(now, 'year') ? 'M月D日 HH:mm' : 'YYYY年M月D日 HH:mm');
}
