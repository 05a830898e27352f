import { Decimal } from 'decimal.js';

// Precise enough for an exact sum or product of any two floating-point numbers.
const ExactDecimal = Decimal.clone({ precision: 1000, rounding: Decimal.ROUND_HALF_UP });

const QUOTIENT_DECIMAL_PLACES = 20;

export type DecimalValue = Decimal.Value;

/** Throws for invalid and infinite amounts, so that they never become a balance. */
export function toDecimal(value: DecimalValue): Decimal {
  const decimal = new ExactDecimal(value);
  if (!decimal.isFinite()) throw new Error(`Invalid amount: ${value}`);
  return decimal;
}

export function divide(dividend: DecimalValue, divisor: DecimalValue): Decimal {
  return toDecimal(dividend).div(toDecimal(divisor)).toDecimalPlaces(QUOTIENT_DECIMAL_PLACES);
}

export function roundHalfUp(value: DecimalValue, places: number): number {
  return toPlainNumber(toDecimal(value).toDecimalPlaces(places, Decimal.ROUND_HALF_UP));
}

export function roundUp(value: DecimalValue, places: number): number {
  return toPlainNumber(toDecimal(value).toDecimalPlaces(places, Decimal.ROUND_UP));
}

function toPlainNumber(decimal: Decimal): number {
  return decimal.toNumber() + 0; // turns -0 into 0
}
