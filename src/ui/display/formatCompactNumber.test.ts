import { formatCompactNumber } from './formatCompactNumber';

test.each([
  [0, '0'],
  [9_999, '9999'],
  [10_000, '1万'],
  [12_345, '1.2万'],
  [12_500, '1.3万'],
  [20_049, '2万'],
  [99_950, '10万'],
  [1_234_567, '123.5万'],
  [95_000_000, '9500万'],
  [99_999_950, '1亿'],
  [123_456_789, '1.2亿'],
  [999_949_999_999, '9999.5亿'],
  [999_999_999_999, '1万亿'],
  [-5, '0'],
  [3.9, '3'],
  [Number.NaN, '0'],
  [undefined, '0'],
])('formats the count %p as "%s"', (count, text) => {
  expect(formatCompactNumber(count)).toBe(text);
});
