import {
  addDurationToTimestampMs,
  dateStringToDate,
  datetimeToTimestampMs,
  dayjs,
  displayDate,
  displayElapsed,
  displayRelativeTime,
  displayTimestamp,
  displayWeekday,
  getStartOfDayTimestampMs,
  makeTimezoneInfo,
  secondsSince,
  timeStringToDate,
} from './dates';

const NOW = Date.UTC(2024, 0, 1, 16, 30);

beforeEach(() => jest.useFakeTimers({ now: NOW }));
afterEach(() => jest.useRealTimers());

test.each([
  [0, '1970-01-01 08:00:00'],
  ['86400000', '1970-01-02 08:00:00'],
  // This wall clock time doesn't exist in the device's time zone, because summer time skips it.
  [Date.UTC(2024, 2, 9, 18, 30), '2024-03-10 02:30:00'],
  ['2024-01-01', '-'],
  [' ', '-'],
  [null, '-'],
  [undefined, '-'],
  [Number.POSITIVE_INFINITY, '-'],
  [1e17, '-'],
])('shows %p as "%s"', (time, text) => {
  expect(displayTimestamp(time)).toBe(text);
});

test('shows the current time in the default time zone if there is no argument', () => {
  expect(displayTimestamp()).toBe('2024-01-02 00:30:00');
  expect(displayDate()).toBe('2024-01-02');
  expect(displayDate(undefined)).toBe('-');
  expect(displayTimestamp(0, { format: 'YYYY-MM' })).toBe('1970-01');
});

test.each([
  [86_400_000, '星期五'],
  [57_600_000, '星期五'],
  [undefined, '星期二'],
  [1e17, '星期?'],
])('the weekday of %p is %s', (time, name) => {
  expect(displayWeekday(time)).toBe(name);
});

test('shows relative times in Chinese', () => {
  expect(displayRelativeTime(NOW - 5 * 3_600_000)).toBe('5 小时前');
  expect(displayRelativeTime(String(NOW - 5 * 3_600_000))).toBe('5 小时前');
  expect(displayRelativeTime('不是时间')).toBe('-');
});

test.each([
  [90_061, '1天1小时1分1秒'],
  [3600, '1小时'],
  [604_800, '1周'],
  [31_536_000, '1年'],
  [59.9, '59秒'],
  [-5, '0秒'],
  [Number.NaN, '0秒'],
])('shows %p seconds as %s', (seconds, text) => {
  expect(displayElapsed(seconds)).toBe(text);
});

test('days begin at midnight in the default zone', () => {
  expect(getStartOfDayTimestampMs()).toBe(Date.UTC(2024, 0, 1, 16));
  expect(getStartOfDayTimestampMs(NOW - 3_600_000)).toBe(Date.UTC(2023, 11, 31, 16));
});

test.each([
  [' 2030-01-01 08:00:00 ', Date.UTC(2030, 0, 1)],
  ['2024-01-02 00:30:01', NOW + 1000],
  ['2024-01-02 00:30:00', null],
  ['2030-13-01 08:00:00', null],
  ['明天', null],
  [null, null],
])('parses the planned time %p as %p', (text, timestamp) => {
  jest.spyOn(console, 'error').mockImplementation();
  expect(datetimeToTimestampMs(text)).toBe(timestamp);
});

test('adds durations to a time and measures whole seconds', () => {
  const parts = { days: 1, hours: 1, minutes: 1, seconds: 1 };
  expect(addDurationToTimestampMs(NOW, parts)).toBe(NOW + 90_061_000);
  expect(secondsSince(NOW - 1999)).toBe(1);
  expect(secondsSince(NOW + 5000)).toBe(-5);
  expect(secondsSince(0)).toBeUndefined();
});

test('parses form texts in the time zone of the device', () => {
  expect(dateStringToDate('1990-05-04')).toEqual(new Date(1990, 4, 4));
  expect(dateStringToDate('1990-02-30')).toBeUndefined();
  expect(dateStringToDate('')).toBeUndefined();
  expect(timeStringToDate('12:21:00')).toEqual(new Date(2024, 0, 1, 12, 21));
  expect(timeStringToDate('')).toEqual(new Date(NOW));
});

test('converts to the default time zone and describes time zones', () => {
  expect(dayjs.tz().format('YYYY-MM-DD HH:mm')).toBe('2024-01-02 00:30');
  expect(makeTimezoneInfo('Asia/Shanghai')).toEqual({
    name: 'Asia/Shanghai',
    offsetDisplay: '+08:00',
    offsetMinutes: 480,
  });
  expect(makeTimezoneInfo().offsetDisplay).toBe('-05:00');
});
