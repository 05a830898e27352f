import { CreationAiSourceText } from './ai-source-text';
import { CHARACTER_DRAFT_DEFAULT } from './character-draft';
import { SKIT_DRAFT_DEFAULT } from './skit/skit-draft';
import type { CharacterDraft } from './types';

const portraitTextOf = (userFields: object, profile: object) =>
  CreationAiSourceText.defaultText({
    kind: 'character_portrait',
    draft: CreationAiSourceText.fromDraft({
      userFields: { ...CHARACTER_DRAFT_DEFAULT.userFields, ...userFields },
      profile: { ...CHARACTER_DRAFT_DEFAULT.profile, ...profile } as CharacterDraft['profile'],
    }),
  });

test('the default portrait text describes the character without gaps for missing fields', () => {
  expect(
    portraitTextOf(
      { nickname: ' 林深 ', gender: 2, introduction: '演员' },
      { 年龄: '25岁', 外貌特征: '高个子' },
    ),
  ).toBe('角色名：林深\n性别：女\n年龄：25岁\n\n演员\n\n高个子');
  expect(portraitTextOf({}, { 年龄: '25岁', 外貌特征: '高个子' })).toBe('年龄：25岁\n\n高个子');
  expect(portraitTextOf({ introduction: '演员' }, {})).toBe('演员');
});

test("the default background text is the story's synopsis, without its profile", () => {
  const draft = CreationAiSourceText.fromDraft({
    ...SKIT_DRAFT_DEFAULT,
    userFields: { ...SKIT_DRAFT_DEFAULT.userFields, introduction: ' 雨夜 ' },
  });
  expect(draft).not.toHaveProperty('profile');
  expect(CreationAiSourceText.defaultText({ kind: 'skit_background', draft })).toBe('雨夜');
});

test("uses the default text only if the author's text is blank", () => {
  const defaultText = ' 雨夜 ';
  expect(CreationAiSourceText.effectiveText({ userInput: ' 晴天 ', defaultText })).toBe('晴天');
  expect(CreationAiSourceText.effectiveText({ userInput: ' ', defaultText })).toBe('雨夜');
});
