import { canExpandTags, resolveShownTags } from './shownTags';

const makeTags = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ tag_id: `${index + 1}`, name: '' }));
const shown = (selectedId: string | null, isExpanded = false) =>
  resolveShownTags(makeTags(14), { selectedId, isExpanded }).map((tag) => Number(tag.tag_id));

test('collapses a long row to nine tags plus the selected one', () => {
  expect([canExpandTags(makeTags(9)), canExpandTags(makeTags(10))]).toEqual([false, true]);
  expect(shown('4')).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9]);
  expect(shown('12')).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 12]);
  expect(shown('12', true)).toHaveLength(14);
});
