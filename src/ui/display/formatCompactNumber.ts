import { toNonNegativeInteger } from '@/shared/util/values';

/** Formats counts like "1.2万". The compact notation of `Intl` differs between phones. */
export function formatCompactNumber(count: number | null | undefined): string {
  const whole = toNonNegativeInteger(count);
  if (whole < 10_000) return String(whole);
  if (countIn(1e4, whole) < 10_000) return `${countIn(1e4, whole)}万`;
  if (countIn(1e8, whole) < 10_000) return `${countIn(1e8, whole)}亿`;
  return `${countIn(1e12, whole)}万亿`;
}

/**
 * Converts a count to the given unit, rounded to one decimal place. Uses integer arithmetic, so
 * that halves are always rounded up.
 */
function countIn(unit: number, whole: number): number {
  const tenth = unit / 10;
  const raised = whole + tenth / 2;
  return (raised - (raised % tenth)) / unit;
}
