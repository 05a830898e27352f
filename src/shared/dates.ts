import dayjs from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import duration from 'dayjs/plugin/duration';
import relativeTime from 'dayjs/plugin/relativeTime';
import timezone from 'dayjs/plugin/timezone';
import utc from 'dayjs/plugin/utc';
import 'dayjs/locale/zh-cn';
import { toNonNegativeInteger } from '@/shared/util/values';

export const DEFAULT_TIMEZONE_NAME = 'Asia/Shanghai';
export const DEFAULT_TIMEZONE_UTC_OFFSET_MINUTES = 480;

dayjs.extend(utc);
dayjs.extend(timezone);
dayjs.extend(duration);
dayjs.extend(customParseFormat);
dayjs.extend(relativeTime);
dayjs.tz.setDefault(DEFAULT_TIMEZONE_NAME);

export { dayjs };

type TimeInput = number | string | null | undefined;

const DATE_PATTERN = 'YYYY-MM-DD';
const TIME_PATTERN = 'HH:mm:ss';
const DATETIME_PATTERN = `${DATE_PATTERN} ${TIME_PATTERN}`;
const INVALID_TIME_TEXT = '-';

const WEEKDAY_NAMES = ['星期日', '星期一', '星期二', '星期三', '星期四', '星期五', '星期六'];

const ELAPSED_UNITS = [
  { name: '年', seconds: 31_536_000 },
  { name: '月', seconds: 2_592_000 },
  { name: '周', seconds: 604_800 },
  { name: '天', seconds: 86_400 },
  { name: '小时', seconds: 3600 },
  { name: '分', seconds: 60 },
  { name: '秒', seconds: 1 },
];

/**
 * Returns the wall clock time in the default time zone as a UTC date. Its timestamp is therefore
 * shifted, and `fromWallClock` converts it back. `dayjs.tz` isn't used, because it returns invalid
 * dates on some phones and can't represent the hour that summer time skips on the device.
 */
function wallClock(time: number = Date.now()): dayjs.Dayjs {
  return dayjs.utc(time).add(DEFAULT_TIMEZONE_UTC_OFFSET_MINUTES, 'minute');
}

function fromWallClock(clock: dayjs.Dayjs): number {
  return clock.subtract(DEFAULT_TIMEZONE_UTC_OFFSET_MINUTES, 'minute').valueOf();
}

function parseTimestamp(time: TimeInput): number {
  return time == null || String(time).trim() === '' ? Number.NaN : Number(time);
}

/** Without arguments, formats the current time. For `undefined` or an invalid time, returns "-". */
export function displayTimestamp(
  ...args: [time?: TimeInput, options?: { format?: string }]
): string {
  const [time, { format = DATETIME_PATTERN } = {}] = args;
  const clock = wallClock(args.length === 0 ? Date.now() : parseTimestamp(time));
  return clock.isValid() ? clock.format(format) : INVALID_TIME_TEXT;
}

/** Without arguments, formats the current date. For `undefined` or an invalid time, returns "-". */
export function displayDate(...args: [time?: TimeInput]): string {
  const time = args.length === 0 ? Date.now() : args[0];
  return displayTimestamp(time, { format: DATE_PATTERN });
}

export function displayWeekday(time?: TimeInput): string {
  return WEEKDAY_NAMES[wallClock(Number(time) || Date.now()).day()] ?? '星期?';
}

export function displayRelativeTime(time?: number | string | Date | null): string {
  const timestamp = typeof time === 'string' ? parseTimestamp(time) : time;
  const moment = dayjs(Number.isNaN(timestamp) ? time : timestamp);
  return moment.isValid() ? moment.locale('zh-cn').fromNow() : INVALID_TIME_TEXT;
}

export function displayElapsed(seconds: number): string {
  let left = toNonNegativeInteger(seconds);
  if (left === 0) return '0秒';
  let text = '';
  for (const unit of ELAPSED_UNITS) {
    const count = Math.floor(left / unit.seconds);
    left %= unit.seconds;
    if (count > 0) text += `${count}${unit.name}`;
  }
  return text;
}

export function secondsSince(time: number | null | undefined): number | undefined {
  return time ? dayjs().diff(time, 'second') : undefined;
}

export function getStartOfDayTimestampMs(time?: number): number {
  return fromWallClock(wallClock(time).startOf('day'));
}

/** Parses a planned time in UTC+8. Returns null if it is invalid or not in the future. */
export function datetimeToTimestampMs(text: string | null | undefined): number | null {
  if (text == null) return null;
  const clock = dayjs.utc(text.trim(), DATETIME_PATTERN, true);
  if (!clock.isValid()) {
    console.error('[datetimeToTimestampMs]时间解析失败', text);
    return null;
  }
  const timestamp = fromWallClock(clock);
  if (timestamp <= Date.now()) {
    console.error('[datetimeToTimestampMs]计划时间已过期', text, timestamp);
    return null;
  }
  return timestamp;
}

type DurationParts = { days?: number; hours?: number; minutes?: number; seconds?: number };

export function addDurationToTimestampMs(time: number, parts: DurationParts): number {
  const { days = 0, hours = 0, minutes = 0, seconds = 0 } = parts;
  return time + (((days * 24 + hours) * 60 + minutes) * 60 + seconds) * 1000;
}

/**
 * Returns the start of the day in the device's time zone. Format the result in that time zone too.
 */
export function dateStringToDate(text: string | null | undefined): Date | undefined {
  const day = dayjs(text, DATE_PATTERN, true);
  return day.isValid() ? day.toDate() : undefined;
}

/**
 * Returns today at the given time in the device's time zone, or the current time if the text is
 * invalid.
 */
export function timeStringToDate(text: string | null | undefined): Date {
  const time = dayjs(text, TIME_PATTERN, true);
  return time.isValid() ? time.toDate() : new Date();
}

export function makeTimeRange(): { minimumDate: Date; maximumDate: Date } {
  const now = dayjs();
  return { minimumDate: now.startOf('day').toDate(), maximumDate: now.endOf('day').toDate() };
}

export function formatTimestampISO(time: number | string): string {
  const moment = dayjs.utc(parseTimestamp(time));
  return moment.isValid() ? moment.toISOString() : INVALID_TIME_TEXT;
}

export function makeTimezoneInfo(name: string = dayjs.tz.guess()) {
  const now = dayjs().tz(name);
  return { name, offsetDisplay: now.format('Z'), offsetMinutes: now.utcOffset() };
}
