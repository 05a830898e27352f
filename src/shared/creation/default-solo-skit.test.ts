import type { ContentItem } from '@/shared/chat/message-content';
import { CHARACTER_DRAFT_DEFAULT } from './character-draft';
import {
  buildDefaultSoloSkitDraft,
  getAgentPrologueText,
  resolvePrologueForSessionMode,
  withDefaultDialogueSpeaker,
} from './default-solo-skit';
import type { AgentPrologue, CharacterDraft } from './types';

const narration: ContentItem = { type: 'narrator', value: '雨停了。' };
const line: ContentItem = { type: 'text', value: '你来了。' };

const prologueOf = (...contents: ContentItem[]): AgentPrologue => ({
  type: 'user-or-agent:message',
  contents,
});

function characterNamed(nickname: string, fields: Partial<CharacterDraft> = {}): CharacterDraft {
  const { userFields } = CHARACTER_DRAFT_DEFAULT;
  return { ...CHARACTER_DRAFT_DEFAULT, userFields: { ...userFields, nickname }, ...fields };
}

test('a solo story casts the character and makes it the speaker of the prologue', () => {
  const name = '名'.repeat(25);
  const characterDraft = characterNamed(name, {
    prologue: prologueOf(narration, line),
    content_tag_ids: ['t1'],
  });
  const skit = buildDefaultSoloSkitDraft({ characterDraft, characterUserId: 7 });
  expect(skit.userFields.nickname).toBe(name.slice(0, 20));
  expect(skit.content_tag_ids).toEqual(['t1']);
  expect(skit.prologue.contents).toEqual([narration, { ...line, character: name }]);
  expect(skit.profile.characters).toEqual([
    expect.objectContaining({
      type: 'npc',
      agent_user_id: '7',
      is_owned_blueprint: true,
      card: expect.objectContaining({ userFields: expect.objectContaining({ nickname: name }) }),
    }),
  ]);
});

test('a solo story requires a character with a name', () => {
  expect(() =>
    buildDefaultSoloSkitDraft({ characterDraft: characterNamed(''), characterUserId: '7' }),
  ).toThrow('默认单人剧需要角色昵称');
});

test.each<[string, ContentItem[], string]>([
  [
    'its text items, one per line',
    [narration, line, { type: 'text', value: ' 坐。 ' }],
    '你来了。\n坐。',
  ],
  ['its first voice item, even if that is blank', [line, { type: 'audio', value: ' ' }], ''],
])('the text of a prologue is %s', (_, contents, text) => {
  expect(getAgentPrologueText(prologueOf(...contents))).toBe(text);
});

test('returns the same list if no speaker is added', () => {
  const contents = [narration, { ...line, character: '林晚' }];
  expect(withDefaultDialogueSpeaker(contents, '苏禾')).toBe(contents);
  const unnamed = [line];
  expect(withDefaultDialogueSpeaker(unnamed, ' ')).toBe(unnamed);
});

test('a character uses its main prologue in the mini phone unless follow_prologue is false', () => {
  const mainPrologue = prologueOf(line);
  const minichatPrologue = prologueOf(narration);
  const agent = {
    mode: 'character' as const,
    prologue: mainPrologue,
    minichat_prologue: minichatPrologue,
  };
  const opening = (fields: Partial<CharacterDraft>) =>
    resolvePrologueForSessionMode({ ...agent, ...fields }, 'minichat');
  expect(opening({})).toBe(mainPrologue);
  expect(opening({ follow_prologue: false })).toBe(minichatPrologue);
  expect(opening({ follow_prologue: false, minichat_prologue: undefined })).toBeUndefined();
  const skit = { mode: 'skit' as const, prologue: mainPrologue };
  expect(resolvePrologueForSessionMode(skit, 'minichat')).toBeUndefined();
  expect(resolvePrologueForSessionMode(skit, 'skit')).toBe(mainPrologue);
});
