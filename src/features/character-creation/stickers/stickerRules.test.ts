import { addStickerId, findStickerProblem, listTagNames, toggleStickerId } from './stickerRules';

test('treats the number and the text form of an id as the same sticker', () => {
  expect(toggleStickerId([7, '8', '8'], '7')).toEqual(['8']);
  expect(toggleStickerId([7, '8', '8'], '9')).toEqual(['7', '8', '9']);
  expect(addStickerId([7, '8'], '7')).toEqual(['7', '8']);
});

test("lists the library's tags before those that only the sticker has", () => {
  expect(listTagNames(['害羞', '委屈', '害羞'], ['得意', '委屈'], '')).toEqual([
    '害羞',
    '委屈',
    '得意',
  ]);
  expect(listTagNames(['害羞', '委屈'], ['得意'], ' 意 ')).toEqual(['得意']);
});

test.each([
  ['', ['害羞'], '请填写表情描述'],
  ['😀'.repeat(40), ['害羞'], null],
  ['😀'.repeat(41), ['害羞'], '画面描述不能超过 40 字'],
  ['撒娇', [], '请至少选择 1 个情绪标签'],
  ['撒娇', ['一', '二', '三', '四', '五'], '最多选择 4 个情绪标签'],
])('for a sticker "%s" with the tags %p, the problem is %s', (description, tagNames, problem) => {
  expect(findStickerProblem(description, tagNames)).toBe(problem);
});
