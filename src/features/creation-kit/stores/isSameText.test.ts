import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { isSameAuthorText } from './isSameText';

const { userFields } = CHARACTER_DRAFT_DEFAULT;
const withIntroduction = (introduction: string) => ({
  ...CHARACTER_DRAFT_DEFAULT,
  userFields: { ...userFields, introduction },
});
const written = withIntroduction('雨下了。\n她来了。');

test.each([
  ['a last line break', withIntroduction('雨下了。\n她来了。\n'), true],
  ['a null instead of a missing field', { ...written, voice: null }, true],
  ['a line break in the middle', withIntroduction('雨下了。她来了。'), false],
  ['another text', withIntroduction('雨停了。'), false],
])('ignores differences that the server makes, but no others: %s', (_, other, isSame) => {
  expect(isSameAuthorText(written, other)).toBe(isSame);
});
