import { formatLikeCount } from './formatLikeCount';
import { formatLocation } from './formatLocation';
import { getImageGridColumns } from './imageGrid';

test.each([
  [-1, ''],
  [0, ''],
  [99, '99'],
  [100, '99+'],
  [999, '99+'],
  [1000, '999+'],
  [9999, '999+'],
  [10_000, '1W+'],
  [99_999, '1W+'],
  [100_000, '10W+'],
])('formats %i likes as "%s"', (count, text) => {
  expect(formatLikeCount(count)).toBe(text);
});

test.each([
  [{ city: '杭州' }, '杭州'],
  [{ city: '杭州', place: '西湖' }, '杭州 · 西湖'],
  [{ place: '西湖' }, ''],
  [undefined, ''],
])('formats the location %j as "%s"', (location, text) => {
  expect(formatLocation(location)).toBe(text);
});

test('arranges four images in a square, and any other number in rows of up to three', () => {
  const columns = [1, 2, 3, 4, 5, 6, 7, 8, 9].map(getImageGridColumns);
  expect(columns).toEqual([1, 2, 3, 2, 3, 3, 3, 3, 3]);
});
