import { formatAbsoluteTime, formatRelativeTime, isThreeMonthsOld } from './relativeTimeText';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const now = new Date(2026, 5, 15, 12, 0).getTime();

test.each([
  [0, '刚刚'],
  [1.9 * SECOND, '刚刚'],
  [2 * SECOND, '2秒前'],
  [MINUTE - 1, '59秒前'],
  [MINUTE, '1分钟前'],
  [59 * MINUTE, '59分钟前'],
  [HOUR, '1小时前'],
  [DAY, '1天前'],
  [7 * DAY, '1周前'],
  [31 * DAY, '1个月前'],
  [364 * DAY, '12个月前'],
  [800 * DAY, '2年前'],
  [-5 * MINUTE, '5分钟前'],
])('formats %d ms ago as "%s"', (elapsed, text) => {
  expect(formatRelativeTime(now - elapsed, 'zh', now)).toBe(text);
});

test('uses English for other locales', () => {
  expect(formatRelativeTime(now - 5 * MINUTE, 'en', now)).toBe('5 minutes ago');
  expect(formatAbsoluteTime(now, { locale: 'en' })).toBe('Jun 15, 2026');
});

test('uses calendar months, not days, to decide when a time is shown as a date', () => {
  expect(isThreeMonthsOld(new Date(2026, 2, 15, 12, 0).getTime(), now)).toBe(true);
  expect(isThreeMonthsOld(new Date(2026, 2, 15, 12, 1).getTime(), now)).toBe(false);
  expect(isThreeMonthsOld(now + 400 * DAY, now)).toBe(false);
});

test.each([
  [new Date(2026, 0, 5, 8, 3), true, '1月5日 08:03'],
  [new Date(2026, 0, 5, 8, 3), false, '2026年1月5日 08:03'],
  [new Date(2025, 11, 31, 23, 59), true, '2025年12月31日 23:59'],
])(
  'formats %s in local time, with the current year hidden: %p',
  (date, hideYearIfCurrentYear, text) => {
    const options = { locale: 'zh', hideYearIfCurrentYear, now };
    expect(formatAbsoluteTime(date.getTime(), options)).toBe(text);
  },
);
