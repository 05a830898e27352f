import { isSameDivinationQuestion, resolveDivinationHexagramReuseWindowRange } from './questions';

test.each([
  ['我能升职吗？', ' 我能 升职吗\u3000', true],
  ['Will I pass?', 'will i pass', true],
  ['“我”能…[升职]^吗~', '我能升职吗', true],
  ['我能升职吗', '我能加薪吗', false],
  ['？ …', '？ …', false],
  [null, undefined, false],
])('%j and %j are the same question: %s', (a, b, same) => {
  expect(isSameDivinationQuestion(a, b)).toBe(same);
});

test.each([
  [
    1,
    '2024-05-10T15:30+08:00',
    'Asia/Shanghai',
    '2024-05-10T00:00+08:00',
    '2024-05-11T00:00+08:00',
  ],
  [
    3,
    '2024-05-10T00:00+08:00',
    'Asia/Shanghai',
    '2024-05-08T00:00+08:00',
    '2024-05-11T00:00+08:00',
  ],
  // The clocks of New York go forward on 10 March.
  [
    2,
    '2024-03-10T12:00-04:00',
    'America/New_York',
    '2024-03-09T00:00-05:00',
    '2024-03-11T00:00-04:00',
  ],
  [
    2,
    '2024-03-10T01:30-05:00',
    'Asia/Shanghai',
    '2024-03-09T00:00+08:00',
    '2024-03-11T00:00+08:00',
  ],
])('the last %i days at %s in %s begin %s and end %s', (windowDays, now, timezone, start, end) => {
  expect(
    resolveDivinationHexagramReuseWindowRange({
      windowDays,
      referenceNowMs: Date.parse(now),
      timezone,
    }),
  ).toEqual({ windowStartMs: Date.parse(start), windowEndMs: Date.parse(end) });
});

test.each([0, -2])('returns no window for %i days', (windowDays) => {
  expect(
    resolveDivinationHexagramReuseWindowRange({
      windowDays,
      referenceNowMs: 0,
      timezone: 'Asia/Shanghai',
    }),
  ).toBeNull();
});
