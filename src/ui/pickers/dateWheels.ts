/** The default limits of the year wheel. */
const FIRST_YEAR = 1900;
const LAST_YEAR = 2100;

export type DateBounds = { minimumDate?: Date; maximumDate?: Date };

/** Months start at 1. */
export type DateChange = { year?: number; month?: number; day?: number };

export type DateWheels = { years: number[]; months: number[]; days: number[] };

const range = (first: number, last: number) =>
  Array.from({ length: Math.max(0, last - first + 1) }, (_, step) => first + step);

const daysInMonth = (year: number, month: number) => new Date(year, month, 0).getDate();

export function clampDate(date: Date, { minimumDate, maximumDate }: DateBounds): Date {
  if (minimumDate && date < minimumDate) return minimumDate;
  if (maximumDate && date > maximumDate) return maximumDate;
  return date;
}

/** Returns the values that the wheels offer for a date. Months start at 1. */
export function dateWheelsFor(value: Date, { minimumDate, maximumDate }: DateBounds): DateWheels {
  const year = value.getFullYear();
  const month = value.getMonth() + 1;
  const isFirstYear = year === minimumDate?.getFullYear();
  const isLastYear = year === maximumDate?.getFullYear();
  const firstMonth = isFirstYear && minimumDate ? minimumDate.getMonth() + 1 : 1;
  const lastMonth = isLastYear && maximumDate ? maximumDate.getMonth() + 1 : 12;
  const firstDay = minimumDate && isFirstYear && month === firstMonth ? minimumDate.getDate() : 1;
  const lastDay =
    maximumDate && isLastYear && month === lastMonth
      ? maximumDate.getDate()
      : daysInMonth(year, month);
  return {
    years: range(
      minimumDate?.getFullYear() ?? Math.min(FIRST_YEAR, year),
      maximumDate?.getFullYear() ?? Math.max(LAST_YEAR, year),
    ),
    months: range(firstMonth, lastMonth),
    days: range(firstDay, lastDay),
  };
}

/** Changes parts of a date. An invalid result becomes the nearest allowed date. */
export function turnDate(value: Date, change: DateChange, bounds: DateBounds): Date {
  const year = change.year ?? value.getFullYear();
  const month = change.month ?? value.getMonth() + 1;
  const day = Math.min(change.day ?? value.getDate(), daysInMonth(year, month));
  const next = new Date(value);
  next.setFullYear(year, month - 1, day);
  return clampDate(next, bounds);
}
