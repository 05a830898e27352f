import type { ContentItem } from '@/shared/chat/message-content';
import type { SkitCastSlot, SkitDraft } from '../types';
import { createSkitCharacterCard } from './cards';
import { SkitDraftHelper } from './skit-draft';
import { draftWithCast, npc, player } from './test-cast';

const withPortrait = npc('甲', {
  card: createSkitCharacterCard({ nickname: '甲', portrait_url: 'a.png' }),
});
const line: ContentItem = { type: 'narrator', value: '夜深了。' };

function draftOf({
  cast = [withPortrait],
  contents = [line],
  title = '夜航',
  ...fields
}: Partial<SkitDraft> & { cast?: SkitCastSlot[]; contents?: ContentItem[]; title?: string }) {
  const draft = SkitDraftHelper.setNickname(draftWithCast(...cast), title);
  return { ...draft, prologue: { ...draft.prologue, contents }, ...fields };
}

test.each([
  ['only the player', { cast: [player('我')] }, '请添加参演角色'],
  [
    'names that differ only in blanks',
    { cast: [npc('甲'), npc('甲 ')] },
    '角色名「甲」重复，请修改后再继续',
  ],
  ['a prologue without text', { contents: [{ type: 'image', value: 'a.png' }] }, '请填写开场白'],
  ['a blank prologue', { contents: [{ type: 'text', value: ' ' }] }, '请填写开场白'],
  ['no cover', { cast: [npc('乙'), withPortrait] }, '请添加剧本封面'],
  ['a blank title', { title: ' ' }, '请填写剧本名称'],
  ['no tag although it is public', { access_permit: 'public' }, '发布前请至少选择 1 个内容标签'],
] satisfies [string, Parameters<typeof draftOf>[0], string][])(
  'rejects a story with %s',
  (_, fields, message) => {
    expect(() => SkitDraftHelper.assertPublishDraft(draftOf(fields))).toThrow(message);
  },
);

test('accepts a private story that uses the portrait of its first member as the cover', () => {
  expect(() => SkitDraftHelper.assertPublishDraft(draftOf({}))).not.toThrow();
});

test('a copy does not require a prologue', () => {
  const draft = draftOf({ contents: [] });
  expect(SkitDraftHelper.validateStep2CastRequired(draft)).toEqual({ ok: true });
  expect(SkitDraftHelper.validateStep2Required(draft).ok).toBe(false);
});
