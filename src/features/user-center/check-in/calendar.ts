import { dayjs } from '@/shared/dates';
import { getMissedCheckInDates } from '@/shared/energy/check-in';

type CalendarCell = { key: string; day: number | null; dateKey: string | null };

export type DayMark = 'signed' | 'missed' | 'today' | 'plain';

/** Returns the days of a month ("YYYY-MM"). Blank cells fill the weekdays before the first day. */
export function buildCalendarCells(month: string): CalendarCell[] {
  const firstDay = dayjs.utc(`${month}-01`);
  const blanks = Array.from({ length: firstDay.day() }, (_, index) => ({
    key: `empty-${index}`,
    day: null,
    dateKey: null,
  }));
  const days = Array.from({ length: firstDay.daysInMonth() }, (_, index) => {
    const day = index + 1;
    const dateKey = `${month}-${String(day).padStart(2, '0')}`;
    return { key: dateKey, day, dateKey };
  });
  return [...blanks, ...days];
}

type CheckInMonth = { month: string; checkInDates: readonly string[]; today: string };

/** Returns a function that looks up how a day of the month is marked. */
export function createDayMarker({ month, checkInDates, today }: CheckInMonth) {
  // Ignores last month's dates, which remain until the new month has loaded.
  const signed = new Set(checkInDates.filter((date) => date.startsWith(month)));
  const missed = new Set(getMissedCheckInDates({ today, signedDates: [...signed] }));
  return (date: string): DayMark => {
    if (signed.has(date)) return 'signed';
    if (missed.has(date)) return 'missed';
    return date === today ? 'today' : 'plain';
  };
}
