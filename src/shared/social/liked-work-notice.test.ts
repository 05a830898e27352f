import {
  type BlueprintLikedNotifyExtra,
  buildBlueprintLikedTitle,
  maskNicknameForDisplay,
  mergeBlueprintLikedNotifyState,
  readBlueprintLikedNotifyExtra,
} from './liked-work-notice';

test.each([
  ['', ''],
  ['晚', '晚'],
  ['林晚', '林*'],
  ['爱喝汽水的小鲸鱼呀', '爱**呀'],
  ['🐳', '🐳'],
  ['🐳鲸', '🐳*'],
  ['小鲸👍🏽', '小**👍🏽'],
])('masks the nickname "%s" as "%s"', (nickname, masked) => {
  expect(maskNicknameForDisplay(nickname)).toBe(masked);
});

test('the notice keeps the name of the first real liker', () => {
  let state: BlueprintLikedNotifyExtra | null = null;
  const titles = (
    [
      ['甲*', 1, false],
      ['乙*', 4, false],
      ['丙*', 1, true],
      ['丁*', 1, true],
      ['戊*', 2, false],
    ] as const
  ).map(([candidateMaskedName, likeDelta, isReal]) => {
    const existing = readBlueprintLikedNotifyExtra(state);
    state = mergeBlueprintLikedNotifyState({ existing, candidateMaskedName, likeDelta, isReal });
    return buildBlueprintLikedTitle(state);
  });
  expect(titles).toEqual([
    '@甲* 喜欢了你的作品',
    '@甲* 等 5 人喜欢了你的作品',
    '@丙* 等 6 人喜欢了你的作品',
    '@丙* 等 7 人喜欢了你的作品',
    '@丙* 等 9 人喜欢了你的作品',
  ]);
});

test.each([
  { maskedName: '林*', totalCount: '3', hasRealHead: true },
  { maskedName: '林*', totalCount: Number.NaN, hasRealHead: true },
  { maskedName: '林*', totalCount: 3 },
  'text',
])('rejects the invalid state %j', (extra) => {
  expect(() => readBlueprintLikedNotifyExtra(extra)).toThrow('extra_info 字段不完整');
});
