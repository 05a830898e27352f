import { buildTypingTimeline, getVisibleGraphemeCount } from './timeline';

const fast = { baseDelayMs: 24, maxDurationMs: 4000 };

test.each([
  [10, {}, 72, 720],
  [166, {}, 72, 11952],
  [200, {}, 60, 12000],
  [200, fast, 20, 4000],
  [3, { baseDelayMs: 0 }, 0, 0],
  [3, { maxDurationMs: -5 }, 0, 0],
])('types %i letters with %j: one per %i ms, %i ms in all', (count, timing, step, durationMs) => {
  const timeline = buildTypingTimeline('字'.repeat(count), timing);
  expect(timeline.durationMs).toBe(durationMs);
  expect(timeline.revealAtMs).toEqual(Array.from({ length: count }, (_, index) => index * step));
});

test('treats an emoji made of several code points as one character', () => {
  expect(buildTypingTimeline('👍🏽🇨🇳好').graphemes).toEqual(['👍🏽', '🇨🇳', '好']);
});

test('counts the characters that are visible at a given time', () => {
  const timeline = buildTypingTimeline('一二三四');
  const counts = [0, 71, 72, 215, 216, 288].map((ms) => getVisibleGraphemeCount(timeline, ms));
  expect(counts).toEqual([1, 1, 2, 3, 4, 4]);
  expect(getVisibleGraphemeCount(buildTypingTimeline(''), 50)).toBe(0);
});
