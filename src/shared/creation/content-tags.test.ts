import { assertPublishContentTagCount, normalizeContentTagIds } from './content-tags';

const tags = (count: number) => Array.from({ length: count }, (_, index) => `tag-${index}`);

test.each([
  ['private', undefined, null],
  ['private', tags(11), '发布前最多选择 10 个内容标签'],
  ['public', [' ', ''], '发布前请至少选择 1 个内容标签'],
  ['public', [' ', '', ...tags(10)], null],
] as const)('publishing a %s work tagged %j: %s', (access_permit, content_tag_ids, message) => {
  const check = () =>
    assertPublishContentTagCount({ access_permit, content_tag_ids: content_tag_ids?.slice() });
  if (message) expect(check).toThrow(message);
  else expect(check).not.toThrow();
});

test('trims and sorts tag ids, keeps duplicates, and treats a value that is no list as empty', () => {
  expect(normalizeContentTagIds([' b', 'a', 'a', ''])).toEqual(['a', 'a', 'b']);
  expect(normalizeContentTagIds('a')).toEqual([]);
});
