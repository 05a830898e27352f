import { formatSubTabLabel } from './formatSubTabLabel';

test.each([
  [0, '草稿（0）'],
  [3.7, '草稿（3）'],
  [-1, '草稿'],
  [undefined, '草稿'],
  ['12', '草稿'],
])('with the count %j, the chip shows "%s"', (count, text) => {
  expect(formatSubTabLabel('草稿', count)).toBe(text);
});
