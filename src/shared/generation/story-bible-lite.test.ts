import {
  assertStoryBibleLiteReadyForWrite,
  buildMyNovelNewContinueContext,
  createEmptyStoryBibleLite,
  getMyNovelNewLastSectionContent,
  normalizeStoryBibleLite,
} from './story-bible-lite';

const EMPTY = {
  style: { contentScale: '13+', pov: 'third_limited', taboos: [], notes: '' },
  world: { era: '', background: '', rules: [] },
  characters: [],
  plot: { openingScene: '', mainGoal: '', keyPoints: [] },
};

test.each([
  [null],
  [7],
  ['唐朝'],
  [[]],
  [{ style: 'dark', world: null, characters: {}, plot: [] }],
  [{ style: { pov: 'First_person', contentScale: '16+', taboos: '鬼', notes: 3 } }],
])('reads %j as an empty plan', (value) => {
  expect(normalizeStoryBibleLite(value)).toEqual(EMPTY);
});

test('skips blank and malformed entries before applying the limit of a list', () => {
  const names = ['甲', ' ', '丙', '丁', '戊', '己', '庚', '辛'];
  const bible = normalizeStoryBibleLite({
    style: { contentScale: '全年龄', pov: 'first_person', notes: ' 冷峻 ' },
    world: { era: ' 唐朝 ', rules: ['一', ' ', 2, '二 ', '', '三', '四', '五', '六'], moons: 2 },
    characters: [null, ...names.map((name, index) => ({ name, id: index === 2 ? ' c3 ' : ' ' }))],
  });
  expect(bible).toMatchObject({
    style: { contentScale: '全年龄', pov: 'first_person', notes: '冷峻' },
    world: { era: '唐朝', background: '', rules: ['一', '二', '三', '四', '五'] },
  });
  expect(bible.world).not.toHaveProperty('moons');
  expect(bible.characters.map(({ id, name }) => [id, name])).toEqual([
    ['甲', '甲'],
    ['c3', '丙'],
    ['丁', '丁'],
    ['戊', '戊'],
    ['己', '己'],
    ['庚', '庚'],
  ]);
});

test('writing requires an opening scene', () => {
  const bible = createEmptyStoryBibleLite();
  bible.plot.openingScene = ' ';
  expect(() => assertStoryBibleLiteReadyForWrite(bible)).toThrow('请填写开篇场景');
  bible.plot.openingScene = '雨夜';
  expect(() => assertStoryBibleLiteReadyForWrite(bible)).not.toThrow();
});

test.each([
  [0, undefined, '（无）'],
  [2, undefined, '【第1节】\n文1\n\n【第2节】\n文2'],
  [3, 2, '（更早共 1 节未展开，详见 StoryBible）\n\n【第2节】\n文2\n\n【第3节】\n文3'],
  [10, 0, '（更早共 9 节未展开，详见 StoryBible）\n\n【第10节】\n文10'],
])('given %p sections and the limit %p, builds a context', (count, recentSectionCount, context) => {
  const sections = Array.from({ length: count }, (_, index) => ({ content: ` 文${index + 1}\n` }));
  expect(buildMyNovelNewContinueContext(sections, { recentSectionCount })).toBe(context);
});

test.each([
  [[], '（无）'],
  [['文1', ' \n'], '（无）'],
  [['文1', ' 文2 '], '文2'],
])('returns the last of the sections %j as "%s"', (contents, last) => {
  expect(getMyNovelNewLastSectionContent(contents.map((content) => ({ content })))).toBe(last);
});
