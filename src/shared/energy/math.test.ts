import { EnergyMath, readEnergyBalances, UserEarningsMath } from './math';

test.each([
  ['sums are exact', EnergyMath.add(0.1, 0.2), 0.3],
  ['an empty sum', EnergyMath.add(), 0],
  ['sums of large amounts are exact', EnergyMath.add(1e21, 0.000001, -1e21), 0.000001],
  ['half rounds away from zero', EnergyMath.round(0.0000005), 0.000001],
  ['negative half rounds away from zero', EnergyMath.round(-0.0000005), -0.000001],
  ['no negative zero', EnergyMath.round(-0.0000001), 0],
  ['a difference of numeric strings', EnergyMath.sub('1.3', '1'), 0.3],
  ['the minimum is rounded', EnergyMath.min(0.0000004, 0.0000001), 0],
  ['the maximum of two amounts', EnergyMath.max(-1, -2), -1],
  ['rounding up', EnergyMath.ceilToPlaces(1.231, 2), 1.24],
  ['rounding up goes away from zero', EnergyMath.ceilToPlaces(-1.231, 2), -1.24],
  ['a fractional number of decimal places is rounded down', EnergyMath.ceilToPlaces(1.2, 2.9), 1.2],
  ['a negative number of decimal places counts as 0', EnergyMath.ceilToPlaces(0.0001, -1), 1],
  ['a positive balance is cleared', EnergyMath.clearPositiveKeepOverdraft(5), 0],
  ['an overdraft is kept', EnergyMath.clearPositiveKeepOverdraft(-3.5), -3.5],
])('calculates energy: %s', (_, result, expected) => {
  expect(result).toBe(expected);
});

test('compares energy amounts after rounding', () => {
  expect(EnergyMath.gtZero(0.0000004)).toBe(false);
  expect(EnergyMath.gte(1.0000001, 1.0000004)).toBe(true);
  expect(EnergyMath.gte(1, 1.000001)).toBe(false);
});

test.each([NaN, Infinity, 'abc', ''])('rejects %p as an amount', (value) => {
  expect(() => EnergyMath.round(value)).toThrow();
  expect(() => EnergyMath.add(1, value)).toThrow();
  expect(() => UserEarningsMath.format(value)).toThrow();
});

test.each([
  ['a half is rounded up', UserEarningsMath.round(1.005), 1.01],
  ['two decimals', UserEarningsMath.format(3), '3.00'],
  ['no sign on a rounded zero', UserEarningsMath.format(-0.004), '0.00'],
  ['gain', UserEarningsMath.formatDelta(2), '+2.00'],
  ['no change', UserEarningsMath.formatDelta(0.004), '0.00'],
  ['loss', UserEarningsMath.formatDelta(-1.5), '-1.50'],
  ['in yuan', UserEarningsMath.toCny(150), 1.5],
  ['half a fen', UserEarningsMath.toCny(0.5), 0.01],
  ['less than half a fen', UserEarningsMath.toCny(0.4), 0],
  [
    'a payout minus the rounded fee',
    UserEarningsMath.computeWithdrawNet({ amount: 333, fee_ratio: 0.015 }),
    328,
  ],
  ['a payout', UserEarningsMath.formatWithdrawAsCny({ amount: 200, fee_ratio: 0 }), '¥2.00'],
  [
    'conversion hint',
    UserEarningsMath.formatConvertToEnergyRateHint(),
    '当前兑换比例：1余额=1能量',
  ],
  [
    'rate without fee',
    UserEarningsMath.formatWithdrawToCnyRateHint({ fee_ratio: 0 }),
    '当前兑换比例：100能量=1元',
  ],
  [
    'rate with fee',
    UserEarningsMath.formatWithdrawToCnyRateHint({ fee_ratio: 0.05 }),
    '当前兑换比例：105.26能量=1元',
  ],
])('calculates earnings: %s', (_, result, expected) => {
  expect(result).toBe(expected);
});

test('rejects a fee that leaves nothing to pay out', () => {
  expect(() => UserEarningsMath.computeEnergyPerCny({ fee_ratio: 1 })).toThrow(
    '提现手续费比例无效，无法折算汇率',
  );
});

test.each([
  ['ordinary use', { pay_sell_energy: 10, cost_energy: 2 }, 1.7],
  ['capped', { pay_sell_energy: 1000, cost_energy: 0 }, 50],
  ['free use', { pay_sell_energy: 0, cost_energy: 0 }, 0],
  ['cost above the price', { pay_sell_energy: 2, cost_energy: 10 }, 0],
  ['a negative cost adds nothing', { pay_sell_energy: 10, cost_energy: -2 }, 2.13],
  ['below the minimum', { pay_sell_energy: 10, cost_energy: 2, min_per_event: 2 }, 0],
])('calculates the commission: %s', (_, use, expected) => {
  const settings = {
    platform_overhead_ratio: 0.15,
    commission_ratio: 0.25,
    per_event_cap: 50,
    min_per_event: 0,
  };
  expect(UserEarningsMath.computeCommission({ ...settings, ...use })).toBe(expected);
});

test('reads the balances of a user record', () => {
  expect(readEnergyBalances({ energy: 1.23456789, energy_pack: 2 })).toEqual({
    energy: 1.234568,
    energy_pack: 2,
    energy_total: 3.234568,
    earnings: 0,
  });
  expect(
    readEnergyBalances({ energy: null, earnings: 1.005, earnings_status: 'withdraw_frozen' }),
  ).toEqual({
    energy: 0,
    energy_pack: 0,
    energy_total: 0,
    earnings: 1.01,
    earnings_status: 'withdraw_frozen',
  });
});
