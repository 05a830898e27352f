import type { ChatMessage } from '@/shared/chat/message-list';
import { dayjs } from '@/shared/dates';
import { toFiniteNumberOrNull } from '@/shared/util/values';

const DIVIDED_AFTER_MS = 300_000;

/** Whether a divider precedes the message; `previousTime` is that of the last message shown. */
export function shouldShowTimeBefore(
  index: number,
  messages: readonly ChatMessage[],
  previousTime: number | null,
): boolean {
  const time = toFiniteNumberOrNull(messages[index]?.createdAt);
  if (index === 0 || time === null || previousTime === null) return true;
  return time - previousTime >= DIVIDED_AFTER_MS || startOfDay(time) !== startOfDay(previousTime);
}

/** Asked for each of thousands of messages whenever one is added: the date library takes too long. */
function startOfDay(time: number): number {
  return new Date(time).setHours(0, 0, 0, 0);
}

/** In the zone of the user's own clock. */
export function formatTimeDividerText(time: number | null, now = Date.now()): string {
  if (time === null) return '-';
  const moment = dayjs(time);
  const today = dayjs(now).startOf('day');
  if (!moment.isBefore(today)) return moment.format('今天 HH:mm');
  if (!moment.isBefore(today.subtract(1, 'day'))) return moment.format('昨天 HH:mm');
  return moment.format(moment.isSame(now, 'year') ? 'M月D日 HH:mm' : 'YYYY年M月D日 HH:mm');
}
