import type { KnownBalances } from './earningsRules';
import { assertConvertible, assertWithdrawable, formatWithdrawRateHint } from './earningsRules';

const BALANCES: KnownBalances = {
  energy: 0,
  energy_pack: 0,
  energy_total: 0,
  earnings: 149,
  earnings_status: 'normal',
};

test.each([
  ['', '请输入有效数量'],
  ['-1', '请输入有效数量'],
  ['abc', '请输入有效数量'],
  ['149.01', '收益余额不足'],
  ['149', undefined],
])('the error for converting "%s" is %s', (text, problem) => {
  const check = () => assertConvertible(Number(text), BALANCES);
  if (problem) expect(check).toThrow(problem);
  else expect(check).not.toThrow();
});

test.each([
  ['10.5', '请输入正整数金额'],
  ['49', '单笔提现至少 50 能量'],
  ['150', '收益余额不足'],
  ['149', undefined],
])('the error for withdrawing "%s" is %s', (text, problem) => {
  const check = () => assertWithdrawable(Number(text), BALANCES, 50);
  if (problem) expect(check).toThrow(problem);
  else expect(check).not.toThrow();
});

test('rejects requests before the balances and settings have loaded, and a second withdrawal', () => {
  expect(() => assertConvertible(1, null)).toThrow('收益余额加载中，请稍后重试');
  expect(() => assertWithdrawable(50, BALANCES, undefined)).toThrow('配置加载中，请稍后重试');
  expect(() =>
    assertWithdrawable(50, { ...BALANCES, earnings_status: 'withdraw_frozen' }, 50),
  ).toThrow('已有进行中的提现，请等待处理完成');
});

test.each([
  [0.2, '当前兑换比例：125能量=1元'],
  [1, null],
  [undefined, null],
])('with a fee of %s, the rate hint is %s', (ratio, hint) => {
  expect(formatWithdrawRateHint(ratio)).toBe(hint);
});
