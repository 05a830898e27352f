import { CHARACTER_DRAFT_DEFAULT, CharacterDraftHelper } from './character-draft';
import { deepFreeze } from './deep-freeze';
import type { AgentPrologue, CharacterDraft, CharacterGenerateResult } from './types';

const prologue = (value: string): AgentPrologue => ({
  type: 'user-or-agent:message',
  contents: [{ type: 'narrator', value }],
});

const draft: CharacterDraft = deepFreeze<CharacterDraft>({
  ...CHARACTER_DRAFT_DEFAULT,
  userFields: { ...CHARACTER_DRAFT_DEFAULT.userFields, portrait_url: 'a.webp' },
  relationship: { ...CHARACTER_DRAFT_DEFAULT.relationship, userImpression: '话不多' },
  profile: { ...CHARACTER_DRAFT_DEFAULT.profile, 其他: '旧的', 当前生活线: '在搬家' },
  content_tag_ids: ['t1'],
  prologue: prologue('旧的开场'),
});

const generated: CharacterGenerateResult = {
  userFields: { nickname: '名'.repeat(25), gender: 2, introduction: '介'.repeat(1600) },
  relationship: {
    stage: '同事',
    description: '一起加班',
    thresholds: { '0': '同事', '400': '搭档' },
  },
  profile: { 年龄: '25岁', 性格描述: '性'.repeat(3100), 表达风格: '短句', 外貌特征: '高个子' },
  prologue: prologue('新的开场'),
};

test('truncates a generated character to the limits and keeps the rest of the draft', () => {
  expect(CharacterDraftHelper.applyGenerateResult(draft, generated)).toEqual({
    ...draft,
    userFields: {
      ...draft.userFields,
      nickname: '名'.repeat(20),
      gender: 2,
      introduction: '介'.repeat(1500),
    },
    relationship: { ...generated.relationship, userImpression: '话不多' },
    profile: {
      ...draft.profile,
      年龄: '25岁',
      性格描述: '性'.repeat(3000),
      表达风格: '短句',
      外貌特征: '高个子',
      其他: '',
    },
    prologue: prologue('新的开场'),
  });
});

test("keeps the author's prologue if the response has none", () => {
  const result = CharacterDraftHelper.applyGenerateResult(draft, {
    ...generated,
    prologue: undefined,
  });
  expect(result.prologue).toEqual(prologue('旧的开场'));
});

test('renames the speaker in a prologue that the generation keeps', () => {
  const line = { type: 'text', value: '你来了。' } as const;
  const openingOf = (character: string): AgentPrologue => ({
    ...prologue(''),
    contents: [{ ...line, character }],
  });
  const named = {
    ...draft,
    userFields: { ...draft.userFields, nickname: '阿初' },
    minichat_prologue: openingOf('阿初'),
  };
  const result = CharacterDraftHelper.applyGenerateResult(named, generated);
  expect(result.minichat_prologue).toEqual(openingOf(generated.userFields.nickname.slice(0, 20)));
});

test('the shared empty draft cannot be changed, not even its nested lists', () => {
  expect(() => CHARACTER_DRAFT_DEFAULT.userFields.intro_images.push('a.webp')).toThrow();
});
