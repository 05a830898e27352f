import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { handleSignedInUser } from '@/platform/session/userScopedStores';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { CharacterDraft } from '@/shared/creation/types';
import { captureOpening } from '../session/captureOpening';
import { findOffer, hasUnsavedChanges } from './createDraftShelf';
import { useCharacterCreateStore } from './useCharacterCreateStore';

const store = useCharacterCreateStore;
const { startNew, seedAsNew, openForEdit, loadForEdit, patchDraft, forget } = store.getState();
const {
  discardUnsaved,
  restoreDiscarded,
  handleEditorClosed,
  startSaving,
  revertToSaved,
  setWorksBefore,
} = store.getState();

const named = (nickname: string): CharacterDraft => ({
  ...CHARACTER_DRAFT_DEFAULT,
  userFields: { ...CHARACTER_DRAFT_DEFAULT.userFields, nickname },
});
const type = (nickname: string) => patchDraft(() => named(nickname));
const open = (targetUserId: string, nickname: string) =>
  openForEdit({ targetUserId, draft: named(nickname) });
const shown = () => {
  const { targetUserId, draft } = store.getState();
  const mark = hasUnsavedChanges(store.getState()) ? '*' : '';
  return [targetUserId, draft.userFields.nickname + mark];
};
/** The name in the editor, with `*` if it is unsaved, and the action that the editor offers. */
const nameAndOffer = () => [shown()[1], findOffer(store.getState())];
const save = () => startSaving(store.getState().draft)();

beforeEach(() => {
  handleSignedInUser('first');
  handleSignedInUser('second');
});

test('reopens each work with its own unsaved changes', () => {
  startNew();
  type('新人');
  open('1', '甲');
  type('甲甲');
  open('2', '乙');
  expect(shown()).toEqual(['2', '乙']);
  open('1', '甲');
  expect(shown()).toEqual(['1', '甲甲*']);
  startNew();
  expect(shown()).toEqual([null, '新人*']);
});

test('can restore discarded text until newly typed text is saved', () => {
  open('1', '甲');
  type('乙');
  expect(nameAndOffer()).toEqual(['乙*', null]);
  open('1', '甲');
  expect(nameAndOffer()).toEqual(['乙*', 'discardUnsaved']);
  discardUnsaved();
  type('丙');
  expect(nameAndOffer()).toEqual(['丙*', 'restoreDiscarded']);
  restoreDiscarded();
  expect(nameAndOffer()).toEqual(['乙*', 'discardUnsaved']);
  discardUnsaved();
  expect(nameAndOffer()).toEqual(['甲', 'restoreDiscarded']);
  restoreDiscarded();
  save();
  expect(nameAndOffer()).toEqual(['丙', 'restoreDiscarded']);
  type('丁');
  save();
  expect(nameAndOffer()).toEqual(['丁', null]);
});

test('keeps text that was discarded during a save', () => {
  open('1', '甲');
  type('乙');
  const endSaving = startSaving(named('乙'));
  type('丙');
  open('1', '甲');
  discardUnsaved();
  endSaving();
  open('1', '乙');
  restoreDiscarded();
  expect(nameAndOffer()).toEqual(['丙*', 'discardUnsaved']);
});

test('offers to restore an unsaved new work that another new work has replaced', () => {
  startNew();
  type('新人');
  startNew({ forceEmpty: true });
  open('1', '甲');
  startNew();
  type('又一个');
  expect(nameAndOffer()).toEqual(['又一个*', 'restoreDisplaced']);
  restoreDiscarded();
  expect(nameAndOffer()).toEqual(['新人*', 'restoreDisplaced']);
  save();
  store.getState().setTargetUserId('8');
  expect(nameAndOffer()).toEqual(['新人', null]);

  startNew();
  expect(nameAndOffer()).toEqual(['又一个*', 'discardUnsaved']);
  startNew({ forceEmpty: true });
  startNew({ forceEmpty: true });
  type('另一个');
  startNew();
  expect(nameAndOffer()).toEqual(['另一个*', 'restoreDisplaced']);
  save();
  store.getState().setTargetUserId('9');
  startNew();
  expect(nameAndOffer()).toEqual(['又一个*', 'discardUnsaved']);
});

test('forgets discarded text when the editor of a new work closes', () => {
  open('1', '甲');
  seedAsNew(named('甲的副本'));
  type('改过');
  startNew();
  discardUnsaved();
  expect(nameAndOffer()).toEqual(['甲的副本*', 'restoreDiscarded']);
  handleEditorClosed(store.getState().workKey);
  startNew();
  expect(nameAndOffer()).toEqual(['甲的副本*', 'discardUnsaved']);
  discardUnsaved();
  handleEditorClosed(store.getState().workKey);
  startNew();
  expect(nameAndOffer()).toEqual(['', null]);
});

test('applies a late response to its work even if another work is open', () => {
  open('1', '甲');
  const { workKey, amendDraft, findDraft } = store.getState();
  open('2', '乙');
  expect(amendDraft(workKey, () => named('写好了'))).toBe(true);
  expect(findDraft(workKey)).toEqual(named('写好了'));
  open('1', '甲');
  expect(shown()).toEqual(['1', '写好了*']);
  expect(amendDraft(-1, () => named('丢了'))).toBe(false);
});

test('reports a conflict if a work with unsaved text was saved elsewhere', () => {
  open('1', '甲');
  expect(open('1', '别处改过')).toBe(false);
  expect(shown()).toEqual(['1', '别处改过']);
  type('改过');
  expect(open('1', '别处又改过')).toBe(true);
  expect(shown()).toEqual(['1', '改过*']);
  discardUnsaved();
  expect(shown()).toEqual(['1', '别处又改过']);
  restoreDiscarded();
  expect(shown()).toEqual(['1', '改过*']);
});

test('recognises a save from this device even if its response was lost', () => {
  open('1', '甲');
  startSaving(named('寄出'));
  // This save never reaches the server.
  startSaving(named('又寄'));
  type('寄出之后');
  expect(open('1', '寄出')).toBe(false);
  expect(shown()).toEqual(['1', '寄出之后*']);
});

test("distinguishes the server's version of a saved text from another device's text", () => {
  jest.useFakeTimers();
  open('1', '甲');
  type('太长的名字');
  save();
  type('太长的名字改过');
  expect(open('1', '太长的')).toBe(false);
  save();
  jest.advanceTimersByTime(20_000);
  type('又改过');
  expect(open('1', '别处')).toBe(true);
});

test('finds the unsaved text of a new work whose first save got no response', () => {
  startNew();
  type('寄出');
  setWorksBefore(store.getState().workKey, ['1']);
  startSaving(named('寄出'));
  type('寄出之后');
  startNew({ forceEmpty: true });
  open('1', '寄出');
  expect(shown()).toEqual(['1', '寄出']);
  expect(open('2', '寄出')).toBe(false);
  expect(shown()).toEqual(['2', '寄出之后*']);
  startNew();
  expect(nameAndOffer()).toEqual(['', null]);
});

test('keeps the typed text and the stored draft if the draft loads after typing', async () => {
  jest.useFakeTimers();
  const signIn = (user_id: number) => {
    handleSignedInUser(user_id);
    useGlobalAuthStore.getState().setAuth({ token: `${user_id}`, user: { user_id } });
  };
  signIn(1);
  await jest.advanceTimersByTimeAsync(100);
  open('1', '甲');
  const { relationship: _, ...olderDraft } = named('乙');
  patchDraft(() => olderDraft as CharacterDraft); // an older version of the app had fewer fields
  signIn(2);
  await jest.advanceTimersByTimeAsync(100);
  signIn(1);
  open('1', '甲');
  type('丙');
  await jest.advanceTimersByTimeAsync(100);
  expect(nameAndOffer()).toEqual(['丙*', 'discardUnsaved']);
  discardUnsaved();
  restoreDiscarded();
  expect(nameAndOffer()).toEqual(['乙*', 'discardUnsaved']);
  expect(store.getState().draft).toHaveProperty('relationship');
});

test('keeps the newer text when an older save arrives late', () => {
  open('1', '甲');
  startSaving(named('旧'));
  for (const text of ['新', '更新']) {
    type(text);
    startSaving(named(text))();
  }
  open('2', '乙');
  open('1', '旧');
  expect(shown()).toEqual(['1', '更新*']);
});

test('marks only the sent text as saved, even if another work is open', () => {
  startNew();
  type('寄出');
  const { workKey, setTargetUserId } = store.getState();
  const endSaving = startSaving(store.getState().draft);
  type('寄出之后');
  open('2', '乙');
  setTargetUserId('1', workKey);
  endSaving();
  expect(shown()).toEqual(['2', '乙']);
  open('1', '寄出');
  expect(shown()).toEqual(['1', '寄出之后*']);
});

test('drops a late response after the draft is reloaded, but not after typing', () => {
  open('1', '甲');
  const isSameOpening = captureOpening(store);
  type('乙');
  expect(isSameOpening()).toBe(true);
  const { workKey } = store.getState();
  loadForEdit({ targetUserId: '1', draft: named('甲') });
  expect([isSameOpening(), store.getState().workKey]).toEqual([false, workKey]);
});

test('moves unsaved changes to a new work, and drops those of a deleted work', () => {
  open('1', '甲');
  type('甲甲');
  const { draft } = store.getState();
  revertToSaved();
  seedAsNew(draft);
  expect(shown()).toEqual([null, '甲甲*']);
  open('1', '甲');
  expect(shown()).toEqual(['1', '甲']);
  type('甲甲');
  forget('1');
  open('1', '甲');
  expect(shown()).toEqual(['1', '甲']);
  type('甲甲');
  handleSignedInUser('third');
  expect(shown()).toEqual([null, '']);
  open('1', '甲');
  expect(shown()).toEqual(['1', '甲']);
});
