import { dayjs } from '@/shared/dates';

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const UNITS = [
  { seconds: 365 * DAY, word: '年' },
  { seconds: 30 * DAY, word: '个月' },
  { seconds: 7 * DAY, word: '周' },
  { seconds: DAY, word: '天' },
  { seconds: HOUR, word: '小时' },
  { seconds: MINUTE, word: '分钟' },
  { seconds: 1, word: '秒' },
];

export function formatRelativeTime(time: number, locale: string, now = Date.now()): string {
  if (locale !== 'zh') return dayjs(time).locale('en').from(now);
  // A future time counts as past, because the clocks of the server and the phone may differ.
  const elapsed = Math.floor(Math.abs(now - time) / 1000);
  const unit = UNITS.find(({ seconds }) => elapsed >= seconds);
  return !unit || elapsed === 1 ? '刚刚' : `${Math.floor(elapsed / unit.seconds)}${unit.word}前`;
}

type AbsoluteTimeOptions = { locale: string; hideYearIfCurrentYear?: boolean; now?: number };

export function formatAbsoluteTime(
  time: number,
  { locale, hideYearIfCurrentYear = false, now = Date.now() }: AbsoluteTimeOptions,
): string {
  const moment = dayjs(time);
  if (locale !== 'zh') return moment.format('MMM DD, YYYY');
  const hidesYear = hideYearIfCurrentYear && moment.isSame(now, 'year');
  return moment.format(hidesYear ? 'M月D日 HH:mm' : 'YYYY年M月D日 HH:mm');
}

export function isThreeMonthsOld(time: number, now = Date.now()): boolean {
  return dayjs(now).diff(time, 'month', true) >= 3;
}
