import { SKIT_PLAYER_SELF_SLOT_ID, type SkitGenerateSetupResult } from '../types';
import { createSkitCharacterCard } from './cards';
import { applyGenerateSetupResult, mergeGeneratedCharacters } from './generated-setup';
import { draftWithCast, namesOf, npc, player } from './test-cast';

const bound = npc('林晚', {
  id: 'slot-1',
  agent_user_id: '7',
  role: '旧身份',
  card: createSkitCharacterCard({ nickname: '林晚', introduction: '旧简介', avatar_url: 'a.png' }),
});

const generatedAs = (id: string, nickname: string) =>
  npc(nickname, { id, card: createSkitCharacterCard({ nickname, introduction: '新简介' }) });

test('a generated cast changes only the type, role and introduction of a bound member', () => {
  const regenerated = { ...generatedAs('g1', ' 林晚 '), type: 'player' as const };
  const [merged, namesake] = mergeGeneratedCharacters({
    previous: [npc('路人'), bound],
    generated: [regenerated, generatedAs('g2', '林晚')],
  });
  const { role: _, ...boundWithoutRole } = bound;
  expect(merged).toEqual({
    ...boundWithoutRole,
    type: 'player',
    card: createSkitCharacterCard({
      nickname: '林晚',
      introduction: '新简介',
      avatar_url: 'a.png',
    }),
  });
  expect(namesake).toEqual(generatedAs('g2', '林晚'));
});

test('every generated member has a unique id', () => {
  const ids = ['', 'g1', 'g1', SKIT_PLAYER_SELF_SLOT_ID, bound.id];
  const merged = mergeGeneratedCharacters({
    previous: [bound],
    generated: [
      ...ids.map((id, index) => generatedAs(id, `角色${index}`)),
      generatedAs('g9', '林晚'),
    ],
  });
  const mergedIds = merged.map((slot) => slot.id);
  expect(new Set(mergedIds).size).toBe(merged.length);
  expect(mergedIds[1]).toBe('g1');
  expect(mergedIds.at(-1)).toBe(bound.id);
  expect(mergedIds).not.toContain('');
  expect(mergedIds).not.toContain(SKIT_PLAYER_SELF_SLOT_ID);
});

const result: SkitGenerateSetupResult = {
  nickname: '剧'.repeat(21),
  description: '梗概',
  prologue: { type: 'user-or-agent:message', contents: [{ type: 'narrator', value: '夜深了。' }] },
  bible: '世界观',
  sample_dialogue: '示例',
  characters: [npc('甲'), player('我')],
  plot_chapters: [
    { id: 'c', title: '开端', content: '', success_condition: '' },
    { id: 'c', title: '发展', content: '', success_condition: '' },
  ],
};

test('a generated setup replaces the texts, cast and plot, but not the writing style', () => {
  const before = draftWithCast(npc('旧角色'));
  const after = applyGenerateSetupResult(before, result);
  expect(after.userFields).toEqual({
    ...before.userFields,
    nickname: '剧'.repeat(20),
    introduction: '梗概',
  });
  expect(after.prologue).toEqual(result.prologue);
  expect(namesOf(after)).toEqual(['我', '甲']);
  expect(after.profile).toMatchObject({
    bible: '世界观',
    output_settings: '',
    write_style: before.profile.write_style,
  });
  const [first, second] = after.profile.plot_chapters;
  expect([first?.title, second?.title]).toEqual(['开端', '发展']);
  expect(first?.id).toBe('c');
  expect(second?.id).not.toBe('c');
});

test('a generated plot has one to twenty chapters', () => {
  const chapter = { title: '', content: '', success_condition: '' };
  const chaptersOf = (plot_chapters: SkitGenerateSetupResult['plot_chapters']) =>
    applyGenerateSetupResult(draftWithCast(), { ...result, plot_chapters }).profile.plot_chapters;
  expect(chaptersOf(Array(25).fill(chapter))).toHaveLength(20);
  expect(chaptersOf([])).toEqual([expect.objectContaining({ title: '章节1' })]);
});

test('without a generated cast, plot and prologue, the draft keeps its own', () => {
  const before = draftWithCast(npc('旧角色'));
  const after = applyGenerateSetupResult(before, { nickname: '新剧' });
  expect(after.prologue).toBe(before.prologue);
  expect(after.profile.characters).toBe(before.profile.characters);
  expect(after.profile.plot_chapters).toBe(before.profile.plot_chapters);
});
