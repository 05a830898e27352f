import {
  estimateLifeRefreshEvalDurationMinutes,
  formatLifeRefreshEvalDurationHint,
  resolveTierFromScore,
} from './evaluations';

test.each([
  [true, 50, 1],
  [false, 0, 10],
  [false, 2.7, 20],
])('dry run %s with %d rounds is estimated at %i minutes', (dryRun, refreshRounds, minutes) => {
  expect(estimateLifeRefreshEvalDurationMinutes({ dryRun, refreshRounds })).toBe(minutes);
});

test.each([
  [59, '约 59 分钟'],
  [60, '约 1 小时'],
  [130, '约 2 小时 10 分钟'],
])('shows %i minutes as %s', (minutes, hint) => {
  expect(formatLifeRefreshEvalDurationHint(minutes)).toBe(hint);
});

test.each([
  [39.9, '不可用'],
  [40, '及格'],
  [60, '良好'],
  [79.99, '良好'],
  [80, '优秀'],
])('rates a score of %d as %s', (score, tier) => {
  expect(resolveTierFromScore(score)).toBe(tier);
});
