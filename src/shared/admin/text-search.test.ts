import { resolveHybridTextSearchMode } from './text-search';

test.each([
  ['  ', 'like'],
  [' 猫 ', 'like'],
  ['😀', 'like'],
  ['雾港', 'fulltext'],
])('"%s" is searched by %s', (keyword, mode) => {
  expect(resolveHybridTextSearchMode(keyword)).toBe(mode);
});
