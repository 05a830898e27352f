import {
  assertGrantedEnergyInRange,
  normalizeOptionalPositiveLimit,
  normalizeUserTaskRewardRange,
} from './task-rewards';

test.each([
  [0, 0, null],
  [5, 3, '赠送能量下限不能大于上限'],
  [-1, 3, '赠送能量须为非负整数'],
  [1.5, 3, '赠送能量须为非负整数'],
  [0, NaN, '赠送能量须为非负整数'],
])('validates a reward from %p to %p: %s', (reward_energy_min, reward_energy_max, problem) => {
  const range = { reward_energy_min, reward_energy_max };
  const normalize = () => normalizeUserTaskRewardRange(range);
  if (problem) expect(normalize).toThrow(problem);
  else expect(normalize()).toEqual(range);
});

test.each([
  [5, null],
  [10, null],
  [4, '发放能量须在 5~10 之间'],
  [11, '发放能量须在 5~10 之间'],
  [-1, '发放能量须为非负整数'],
  [5.5, '发放能量须为非负整数'],
])('validates a grant of %p for the range 5 to 10: %s', (granted_energy, problem) => {
  const assert = () => assertGrantedEnergyInRange({ min: 5, max: 10, granted_energy });
  if (problem) expect(assert).toThrow(problem);
  else expect(assert()).toBe(granted_energy);
});

test('accepts a positive whole number or no value as a limit', () => {
  const normalize = (value?: number | null) => normalizeOptionalPositiveLimit(value, '每日上限');
  expect([normalize(3), normalize(null), normalize()]).toEqual([3, null, null]);
  for (const value of [0, 2.5]) expect(() => normalize(value)).toThrow('每日上限须为正整数或空');
});
