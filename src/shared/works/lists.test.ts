import {
  buildBlueprintGrowthRankSql,
  buildBlueprintHotListCursor,
  buildBlueprintPopularitySql,
  buildUnsignedHotScoreSql,
  computeBlueprintPopularityFromCounts,
  computeUnsignedHotScore,
  parseBlueprintHotCursor,
  parseBlueprintNumericListCursor,
} from './lists';

const counts = {
  blueprint_view_count: '60',
  blueprint_like_count: 1,
  blueprint_fork_count: 0,
  blueprint_mock_view_count: 40,
  blueprint_mock_like_count: 2,
  blueprint_mock_fork_count: 2,
};

test('real and mock counts have the same weight in the popularity', () => {
  expect(computeBlueprintPopularityFromCounts(counts)).toBe(134);
});

test.each([undefined, null, '很多', Number.POSITIVE_INFINITY])(
  'rejects a view count of %s',
  (count) => {
    expect(() =>
      computeBlueprintPopularityFromCounts({ ...counts, blueprint_view_count: count }),
    ).toThrow('blueprint_view_count 须为有限数字');
  },
);

test('accepts only identifiers as table aliases', () => {
  for (const buildSql of [
    buildBlueprintPopularitySql,
    buildBlueprintGrowthRankSql,
    buildUnsignedHotScoreSql,
  ]) {
    expect(buildSql('agent_1')).toContain('agent_1.blueprint_view_count');
    for (const alias of ['', '1a', 'a.b', 'a b', 'a\n', 'a;--', '"a"']) {
      expect(() => buildSql(alias)).toThrow('表别名须为标识符');
    }
  }
});

test('rounds the hot score to 7 decimals', () => {
  expect(computeUnsignedHotScore({ count: 0, createdAt: 0 })).toBe(0);
  expect(computeUnsignedHotScore({ count: 99, createdAt: 1_700_000_000_000 })).toBe(1704.6051702);
});

test('a hot cursor contains the hot score and the user id', () => {
  const cursor = buildBlueprintHotListCursor({ popularity: 0, updated_at: 5e9, user_id: 'u1' });
  expect(cursor).toBe('5:u1');
  expect(parseBlueprintHotCursor(cursor)).toEqual({ hot: 5, userId: 'u1' });
});

test.each([
  [' 42 :u1', { value: 42, userId: 'u1' }],
  ['0:u1', { value: 0, userId: 'u1' }],
  [undefined, null],
  ['', null],
  ['42', null],
  [':u1', null],
  ['42:', null],
  ['x:u1', null],
  ['42:u:1', null],
])('parses the cursor %j as %j', (cursor, position) => {
  expect(parseBlueprintNumericListCursor(cursor)).toEqual(position);
});
