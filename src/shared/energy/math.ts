import type { Decimal } from 'decimal.js';
import type { ValueOf } from '@/shared/util/types';
import { type DecimalValue, divide, roundHalfUp, roundUp, toDecimal } from './decimal';
import type { UserEarningsStatus } from './earnings';

export const COST_ENERGY_DECIMAL_PLACES = 6;

export const BillingCurrency = { CNY: 'CNY' } as const;
export type BillingCurrency = ValueOf<typeof BillingCurrency>;

/** The amount of energy per unit of the currency. */
export const BILLING_EXCHANGE_MAP: Record<BillingCurrency, number> = { CNY: 100 };
export const ENERGY_PER_CNY = BILLING_EXCHANGE_MAP[BillingCurrency.CNY];

export const USER_EARNINGS_DECIMAL_PLACES = 2;
export const EARNINGS_BALANCE_PER_ENERGY = 1;
export const CREATOR_COMMISSION_WHEN_NOT_PUBLIC = false;

export class EnergyMath {
  static round(value: DecimalValue): number {
    return roundHalfUp(value, COST_ENERGY_DECIMAL_PLACES);
  }

  static ceilToPlaces(value: DecimalValue, places: number): number {
    return roundUp(value, Math.max(0, Math.floor(places)));
  }

  static add(...values: DecimalValue[]): number {
    return EnergyMath.round(values.reduce<Decimal>((sum, value) => sum.plus(value), toDecimal(0)));
  }

  static sub(a: DecimalValue, b: DecimalValue): number {
    return EnergyMath.round(toDecimal(a).minus(b));
  }

  static gte(a: DecimalValue, b: DecimalValue): boolean {
    return EnergyMath.round(a) >= EnergyMath.round(b);
  }

  static gtZero(value: DecimalValue): boolean {
    return EnergyMath.round(value) > 0;
  }

  static clearPositiveKeepOverdraft(value: DecimalValue): number {
    return Math.min(0, EnergyMath.round(value));
  }

  static min(a: DecimalValue, b: DecimalValue): number {
    return EnergyMath.round(toDecimal(a).lte(toDecimal(b)) ? a : b);
  }

  static max(a: DecimalValue, b: DecimalValue): number {
    return EnergyMath.round(toDecimal(a).gte(toDecimal(b)) ? a : b);
  }
}

type Withdrawal = { amount: DecimalValue; fee_ratio: DecimalValue };

export class UserEarningsMath {
  static round(value: DecimalValue): number {
    return roundHalfUp(value, USER_EARNINGS_DECIMAL_PLACES);
  }

  static format(value: DecimalValue): string {
    return toDecimal(UserEarningsMath.round(value)).toFixed(USER_EARNINGS_DECIMAL_PLACES);
  }

  static toCny(amount: DecimalValue): number {
    return UserEarningsMath.round(divide(UserEarningsMath.round(amount), ENERGY_PER_CNY));
  }

  static computeWithdrawNet({ amount, fee_ratio }: Withdrawal): number {
    const gross = toDecimal(UserEarningsMath.round(amount));
    const fee = UserEarningsMath.round(gross.times(fee_ratio));
    return UserEarningsMath.round(gross.minus(fee));
  }

  static formatWithdrawAsCny(withdrawal: Withdrawal): string {
    const net = UserEarningsMath.computeWithdrawNet(withdrawal);
    return `¥${UserEarningsMath.format(UserEarningsMath.toCny(net))}`;
  }

  /** Returns the amount of earnings that a payout of 1 yuan costs, including the fee. */
  static computeEnergyPerCny({ fee_ratio }: { fee_ratio: DecimalValue }): number {
    const paidShare = toDecimal(1).minus(fee_ratio);
    if (paidShare.lte(0)) throw new Error('提现手续费比例无效，无法折算汇率');
    return UserEarningsMath.round(divide(ENERGY_PER_CNY, paidShare));
  }

  static formatConvertToEnergyRateHint(): string {
    return `当前兑换比例：${EARNINGS_BALANCE_PER_ENERGY}余额=1能量`;
  }

  static formatWithdrawToCnyRateHint(fee: { fee_ratio: DecimalValue }): string {
    return `当前兑换比例：${UserEarningsMath.computeEnergyPerCny(fee)}能量=1元`;
  }

  static formatDelta(value: DecimalValue): string {
    const sign = UserEarningsMath.round(value) > 0 ? '+' : '';
    return sign + UserEarningsMath.format(value);
  }

  /** Returns the creator's earnings from one paid use of a public work. */
  static computeCommission({
    pay_sell_energy,
    cost_energy,
    platform_overhead_ratio,
    commission_ratio,
    per_event_cap,
    min_per_event,
  }: {
    pay_sell_energy: DecimalValue;
    cost_energy: DecimalValue;
    platform_overhead_ratio: DecimalValue;
    commission_ratio: DecimalValue;
    per_event_cap: DecimalValue;
    min_per_event: DecimalValue;
  }): number {
    const paid = EnergyMath.round(pay_sell_energy);
    if (paid <= 0) return 0;
    const cost = EnergyMath.max(0, cost_energy);
    const margin = UserEarningsMath.round(EnergyMath.max(0, EnergyMath.sub(paid, cost)));
    const shareAfterOverhead = toDecimal(1).minus(platform_overhead_ratio);
    const net = UserEarningsMath.round(shareAfterOverhead.times(margin));
    if (net <= 0) return 0;
    const commission = UserEarningsMath.round(toDecimal(commission_ratio).times(net));
    const capped = Math.min(commission, UserEarningsMath.round(per_event_cap));
    return capped < UserEarningsMath.round(min_per_event) ? 0 : capped;
  }
}

export type EnergyBalances = {
  energy: number;
  /** The permanent pool. It receives the grants for registration and invitations. */
  energy_pack: number;
  energy_total: number;
  earnings: number;
  earnings_status?: UserEarningsStatus;
};

type BalanceRecord = {
  energy?: DecimalValue | null;
  energy_pack?: DecimalValue | null;
  earnings?: DecimalValue | null;
  earnings_status?: UserEarningsStatus;
};

export function readEnergyBalances(record: BalanceRecord): EnergyBalances {
  const energy = EnergyMath.round(record.energy ?? 0);
  const energy_pack = EnergyMath.round(record.energy_pack ?? 0);
  return {
    energy,
    energy_pack,
    energy_total: EnergyMath.add(energy, energy_pack),
    earnings: UserEarningsMath.round(record.earnings ?? 0),
    earnings_status: record.earnings_status,
  };
}
