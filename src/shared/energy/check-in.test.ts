import { checkInRewardConfigSchema } from '@/shared/system-config/schemas';
import {
  buildCheckInRewardLadder,
  computeNextCheckInConsecutiveDays,
  DEFAULT_CHECK_IN_REWARD_CONFIG as config,
  formatCheckInRewardMultiplierLabel,
  getCheckInRewardForConsecutiveDays,
  getDaysUntilNextMultiplier,
  getMissedCheckInDates,
} from './check-in';

test('builds the reward ladder of a cycle', () => {
  const ladder = buildCheckInRewardLadder({ config });
  expect(ladder.map((step) => step.reward)).toEqual([30, 30, 30, 30, 60, 30, 90]);
  expect(ladder.filter((step) => step.is_milestone).map((step) => step.day)).toEqual([5, 7]);
});

test.each([
  [7, 90],
  [8, 30],
  [12, 60],
  [14, 90],
])('day %i of a streak earns %i energy', (days, reward) => {
  expect(getCheckInRewardForConsecutiveDays(days, { config })).toBe(reward);
});

test.each([
  [1, 4],
  [5, 2],
  [6, 1],
  [7, null],
])('on cycle day %i the next bonus is %p days away', (day, days) => {
  expect(getDaysUntilNextMultiplier(day, config)).toBe(days);
});

test.each([
  ['already checked in today', '2025-01-01', 2],
  ['checked in yesterday, in another year', '2024-12-31', 3],
  ['missed a day', '2024-12-30', 1],
  ['never checked in', null, 1],
])('calculates the next streak: %s', (_, lastCheckInDate, days) => {
  const next = computeNextCheckInConsecutiveDays({
    lastCheckInDate,
    currentConsecutiveDays: 2,
    today: '2025-01-01',
    yesterday: '2024-12-31',
  });
  expect(next).toBe(days);
});

test.each([
  [1, ''],
  [0.5, ''],
  [2, '2'],
  [1.25, '1.3'],
  [1.04, '1'],
])('labels the multiplier %p as "%s"', (multiplier, label) => {
  expect(formatCheckInRewardMultiplierLabel(multiplier)).toBe(label);
});

test.each([
  [
    'between and after check-ins',
    ['2024-03-04', '2024-03-01', '2024-03-04'],
    '2024-03-07',
    ['2024-03-02', '2024-03-03', '2024-03-05', '2024-03-06'],
  ],
  ['across a clock change', ['2024-11-02'], '2024-11-05', ['2024-11-03', '2024-11-04']],
  ['checked in yesterday', ['2024-03-06'], '2024-03-07', []],
  ['never checked in', [], '2024-03-07', []],
])('finds the missed days: %s', (_, signedDates, today, missed) => {
  expect(getMissedCheckInDates({ signedDates, today })).toEqual(missed);
});

test.each([
  { ...config, base_reward: 0 },
  { ...config, base_reward: Infinity },
  { ...config, day_multipliers: [1, 1, 1, 1, 2, 1] },
  { ...config, day_multipliers: [1, 1, 1, 1, 2, 1, -3] },
])('rejects the reward setting %j', (setting) => {
  expect(checkInRewardConfigSchema.safeParse(setting).success).toBe(false);
  expect(checkInRewardConfigSchema.parse(config)).toEqual(config);
});
