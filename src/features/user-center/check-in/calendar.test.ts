import { buildCalendarCells, createDayMarker } from './calendar';

test.each([
  ['2026-02', 0, 28], // begins on a Sunday
  ['2026-08', 6, 31], // begins on a Saturday
  ['2028-02', 2, 29],
])('%s has %i blank cells and %i days', (month, blanks, days) => {
  const cells = buildCalendarCells(month);
  expect(cells.findIndex(({ day }) => day === 1)).toBe(blanks);
  expect(cells).toHaveLength(blanks + days);
  expect(cells.at(-1)).toEqual({
    key: `${month}-${days}`,
    day: days,
    dateKey: `${month}-${days}`,
  });
});

test.each([
  ["days skipped since this month's first check-in are missed", ['03', '06'], '--s××s××t-'],
  ['without a check-in this month, no day is missed', [], '--------t-'],
  ['after a check-in, today is marked as signed', ['08', '09'], '-------ss-'],
])('%s', (_case, signedDays, marks) => {
  const markOf = createDayMarker({
    month: '2026-05',
    // A check-in in the previous month must not mark this month's first days as missed.
    checkInDates: ['2026-04-30', ...signedDays.map((day) => `2026-05-${day}`)],
    today: '2026-05-09',
  });
  const SIGNS = { signed: 's', missed: '×', today: 't', plain: '-' };
  const days = buildCalendarCells('2026-05').flatMap(({ dateKey }) => dateKey ?? []);
  expect(
    days
      .slice(0, 10)
      .map((date) => SIGNS[markOf(date)])
      .join(''),
  ).toBe(marks);
});
