import { formatUserTaskRewardEnergyRange } from './tasks';

test.each([
  [200, 200, '+200'],
  [10, 50, '+10～50'],
])('formats a reward from %i to %i as %s', (min, max, text) => {
  expect(formatUserTaskRewardEnergyRange(min, max)).toBe(text);
});
