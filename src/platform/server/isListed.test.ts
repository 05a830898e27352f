import { isListed } from './isListed';

test.each([
  ['repeats its last page', [['a'], ['a']], 1],
  ['reports the size 0 for an empty page', [['a'], []], 0],
])('ends the search if the server %s', async (_, pages, pageSize) => {
  const left = [...pages];
  const loadPage = async () => {
    const items = left.shift();
    if (!items) throw new Error('The search requested too many pages');
    return { items, pageSize };
  };
  expect(await isListed((row) => row === 'b', loadPage)).toBe(false);
});
