import { resolveHybridTextSearchMode } from './text-search';

test.each([
  ['  ', 'like'],
  [' 猫 ', 'like'],
  ['😀', 'like'],
  ['雾港', 'fulltext'],
])('searches for "%s" in %s mode', (keyword, mode) => {
  expect(resolveHybridTextSearchMode(keyword)).toBe(mode);
});
