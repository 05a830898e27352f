import { formatUserTaskRewardEnergyRange } from './tasks';

test.each([
  [200, 200, '+200'],
  [10, 50, '+10～50'],
])('a reward from %i to %i reads %s', (min, max, text) => {
  expect(formatUserTaskRewardEnergyRange(min, max)).toBe(text);
});
