import { dateWheelsFor, turnDate } from './dateWheels';

const day = (year: number, month: number, date: number) => new Date(year, month - 1, date);
const bounds = { minimumDate: day(1990, 5, 10), maximumDate: day(2024, 3, 15) };

test.each([
  ['in a leap year', day(2020, 2, 1), [1, 12], [1, 29]],
  ['in the last month', day(2024, 3, 1), [1, 3], [1, 15]],
  ['in the last year', day(2024, 2, 1), [1, 3], [1, 29]],
  ['in the first month', day(1990, 5, 20), [5, 12], [10, 31]],
])('offers the valid months and days %s', (_name, value, months, days) => {
  const wheels = dateWheelsFor(value, bounds);
  expect([wheels.months[0], wheels.months.at(-1)]).toEqual(months);
  expect([wheels.days[0], wheels.days.at(-1)]).toEqual(days);
  expect([wheels.years[0], wheels.years.at(-1)]).toEqual([1990, 2024]);
});

test.each([
  ['a shorter month', day(2001, 8, 31), { month: 9 }, day(2001, 9, 30)],
  ['a year without a leap day', day(2020, 2, 29), { year: 2021 }, day(2021, 2, 28)],
  ['after the last allowed day', day(2001, 8, 31), { year: 2024 }, day(2024, 3, 15)],
  ['before the first allowed day', day(1995, 1, 1), { year: 1990 }, day(1990, 5, 10)],
])('keeps the date valid after a turn: %s', (_name, value, change, expected) => {
  expect(turnDate(value, change, bounds)).toEqual(expected);
});
