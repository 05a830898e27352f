import { createSkitCharacterCard } from '@/shared/creation/skit/cards';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { draftWithCast, npc } from '@/shared/creation/skit/test-cast';
import type { SkitDraft } from '@/shared/creation/types';
import { findOffer, hasUnsavedChanges } from './draftTexts';
import { openMember, patchMember } from './memberDrafts';
import { useSkitCreateStore } from './useSkitCreateStore';

const named = (title: string) =>
  SkitDraftHelper.setNickname(SkitDraftHelper.createEmptyDraft(), title);

test('keeps the text typed after two resets of a copy when the copy is reopened', () => {
  const { openForEdit, loadForkReset, patchDraft, discardUnsaved, restoreDiscarded } =
    useSkitCreateStore.getState();
  const saved = { draft: named('自己的'), skitUserId: 'copy' };
  const original = { draft: named('原作'), skitUserId: 'copy' };
  openForEdit(saved);
  patchDraft((draft) => SkitDraftHelper.setNickname(draft, '重置之前'));
  openMember('guest');
  patchMember('guest', { userFields: { introduction: '守夜人' } });
  loadForkReset(original);
  loadForkReset(original);
  patchDraft((draft) => SkitDraftHelper.setNickname(draft, '重置之后'));
  openForEdit(saved);
  const state = useSkitCreateStore.getState();
  expect([state.draft.userFields.nickname, state.members]).toEqual(['重置之后', {}]);
  restoreDiscarded();
  expect(useSkitCreateStore.getState().draft.userFields.nickname).toBe('重置之前');
  discardUnsaved();
  expect(hasUnsavedChanges(useSkitCreateStore.getState())).toBe(false);
});

test('opens an unsaved new story rather than one with only an idea', () => {
  const { startNew, patchDraft } = useSkitCreateStore.getState();
  startNew({ forceEmpty: true });
  patchDraft(() => named('雨夜'));
  startNew({ forceEmpty: true });
  patchDraft((draft) => SkitDraftHelper.setIdeaText(draft, '会飞的邮差'));
  startNew();
  expect(useSkitCreateStore.getState().draft.userFields.nickname).toBe('雨夜');
});

const story = draftWithCast(npc('阿初'));
const withMember = (age: string, nickname = '阿初'): SkitDraft => {
  const card = createSkitCharacterCard({ nickname, portrait_url: 'portrait.webp' });
  const live = { ...card, profile: { ...card.profile, 年龄: age } };
  const member = { ...npc('阿初'), agent_user_id: '7', card: live };
  return { ...story, profile: { ...SkitDraftHelper.getProfile(story), characters: [member] } };
};

test('shows the current data of cast members in a reopened story', () => {
  const { openForEdit, startSaving, startNew } = useSkitCreateStore.getState();
  openForEdit({ draft: withMember('27'), skitUserId: 'held' });
  startSaving(named('没有回音'));
  startSaving(withMember('27'))();
  startNew({ forceEmpty: true });
  openForEdit({ draft: withMember('28'), skitUserId: 'held' });
  const state = useSkitCreateStore.getState();
  expect(state.draft).toEqual(withMember('28'));
  expect(hasUnsavedChanges(state)).toBe(false);

  state.patchDraft(() => withMember('28', '小初'));
  startSaving(withMember('28', '小初')); // the response is lost
  openForEdit({ draft: withMember('29', '小初'), skitUserId: 'held' });
  expect(useSkitCreateStore.getState().draft).toEqual(withMember('29', '小初'));

  state.patchDraft(SkitDraftHelper.setDefaultCover);
  state.receiveSaved('held', withMember('30', '小初'));
  const covered = SkitDraftHelper.setDefaultCover(withMember('30', '小初'));
  expect(useSkitCreateStore.getState().draft).toEqual(covered);
});

test('counts an automatically added cover as unsaved, but not as a change by the author', () => {
  const { openForEdit, receiveSaved, patchDraft, discardUnsaved, restoreDiscarded } =
    useSkitCreateStore.getState();
  const card = createSkitCharacterCard({ nickname: '阿初', portrait_url: 'portrait.webp' });
  const { draft } = SkitDraftHelper.addTempCharacter(named('存下的'), { card });
  const open = (saved: SkitDraft) => openForEdit({ draft: saved, skitUserId: 'covered' });
  const addCoverAndRead = () => {
    patchDraft(SkitDraftHelper.setDefaultCover);
    const state = useSkitCreateStore.getState();
    return [state.draft.userFields.nickname, hasUnsavedChanges(state), findOffer(state)];
  };
  open(draft);
  expect(addCoverAndRead()).toEqual(['存下的', true, null]);
  receiveSaved('covered', structuredClone(draft));
  expect(SkitDraftHelper.getSceneImageUri(useSkitCreateStore.getState().draft)).not.toBe('');
  expect(open(draft)).toBe(false);
  expect(addCoverAndRead()).toEqual(['存下的', true, null]);
  expect(open(SkitDraftHelper.setNickname(draft, '别处的'))).toBe(false);
  expect(addCoverAndRead()).toEqual(['别处的', true, null]);

  patchDraft((draft) => SkitDraftHelper.setNickname(draft, '这里的'));
  discardUnsaved();
  expect(addCoverAndRead()).toEqual(['别处的', true, 'restoreDiscarded']);
  restoreDiscarded();
  expect(addCoverAndRead()).toEqual(['这里的', true, 'discardUnsaved']);
});

test('keeps the unsaved text of a story when a cast member has changed elsewhere', () => {
  const { openForEdit, patchDraft, loadForEdit } = useSkitCreateStore.getState();
  const open = (draft: SkitDraft) => openForEdit({ draft, skitUserId: 'story' });
  loadForEdit({ draft: withMember('27'), skitUserId: 'story' });
  patchDraft((draft) => SkitDraftHelper.setNickname(draft, '雨夜'));
  open(withMember('28'));
  expect(useSkitCreateStore.getState().draft.userFields.nickname).toBe('雨夜');
  // The member was renamed in the story itself, on another device.
  expect(open(withMember('28', '小初'))).toBe(true);
  expect(useSkitCreateStore.getState().draft.userFields.nickname).toBe('雨夜');
});
