import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { AppStorage } from '@/platform/storage/AppStorage';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { makeCreationDraftFingerprint } from '@/shared/creation/fingerprint';
import { createSkitCharacterCard } from '@/shared/creation/skit/cards';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { CharacterDraft } from '@/shared/creation/types';
import { hasUnsavedChanges } from './createDraftShelf';
import { readMember } from './memberDrafts';
import { useCharacterCreateStore } from './useCharacterCreateStore';
import { useForkStore } from './useForkStore';
import { useSkitCreateStore } from './useSkitCreateStore';

const named = (nickname: string): CharacterDraft => ({
  ...CHARACTER_DRAFT_DEFAULT,
  userFields: { ...CHARACTER_DRAFT_DEFAULT.userFields, nickname },
});
const story = (title: string) =>
  SkitDraftHelper.setNickname(SkitDraftHelper.createEmptyDraft(), title);
const own = story('自己的');
const print = makeCreationDraftFingerprint;

const KEPT_BEFORE = {
  'character:1:11': {
    draft: named('没存'),
    draftBaselineFingerprint: print(named('存了')),
    draftSentFingerprints: [print(named('没回音'))],
    workKey: 11,
    targetUserId: 'character',
  },
  'character:1:12': { workKey: 12, draft: null, draftBaselineFingerprint: '{' },
  'skit:1:21': {
    draft: story('原作'),
    draftBaselineFingerprint: '__fork_reset_pending__',
    draftSentFingerprints: [print(own)],
    workKey: 21,
    skitUserId: 'copy',
  },
  'member:1:21:new': {
    draft: named('房客'),
    workKey: 22,
    card: JSON.stringify(createSkitCharacterCard({ nickname: '新角色' })),
  },
  'idea:1:21:generate': { draft: { text: '雨夜的旅馆' } },
  'idea:1:99:generate': { draft: { text: '作品已经没了' } },
  'fork:1:mine': {
    opening: 31,
    saved: { settings: named('自己的'), nickname: '自己的' },
    patch: { userFields: named('改过').userFields },
    sent: [],
  },
};

test('what earlier versions of the app have kept is there, as unsaved as it was', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation();
  for (const [place, record] of Object.entries(KEPT_BEFORE)) {
    await AppStorage.setJson(`unsavedWork:${place}`, record);
  }
  useGlobalAuthStore.getState().setAuth({ token: '1', user: { user_id: 1 } });
  await jest.advanceTimersByTimeAsync(3000);

  const character = useCharacterCreateStore.getState();
  const open = (draft: CharacterDraft) =>
    character.openForEdit({ draft, targetUserId: 'character' });
  expect([open(named('存了')), open(named('没回音'))]).toEqual([false, false]);
  expect(useCharacterCreateStore.getState().draft.userFields.nickname).toBe('没存');

  const skit = useSkitCreateStore.getState();
  expect(skit.openForEdit({ draft: own, skitUserId: 'copy' })).toBe(false);
  const copy = useSkitCreateStore.getState();
  expect([copy.draft.userFields.nickname, hasUnsavedChanges(copy)]).toEqual(['原作', true]);
  expect(copy.ideas).toEqual({ generate: '雨夜的旅馆' });
  expect(readMember('new').draft.userFields.nickname).toBe('房客');

  const fork = useForkStore.getState();
  expect(fork.openForEdit({ draft: named('自己的'), forkUserId: 'mine' })).toBe(false);
  expect(useForkStore.getState().draft.userFields.nickname).toBe('改过');

  await jest.advanceTimersByTimeAsync(3000);
  const kinds = (await AppStorage.getAllKeys()).map((key) => key.split(':')[1]);
  expect(kinds.sort()).toEqual(['character', 'fork', 'skit']);
});
