import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { handleSignedInUser } from '@/platform/session/userScopedStores';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { CharacterDraft } from '@/shared/creation/types';
import { captureOpening } from '../session/captureOpening';
import { findOffer, hasUnsavedChanges } from './draftTexts';
import { useCharacterCreateStore } from './useCharacterCreateStore';

const store = useCharacterCreateStore;
const { startNew, seedAsNew, openForEdit, loadForEdit, patchDraft, forget } = store.getState();
const { discardUnsaved, restoreDiscarded, startSaving, setWorksBefore } = store.getState();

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
const signIn = (user_id: number) => {
  handleSignedInUser(user_id);
  useGlobalAuthStore.getState().setAuth({ token: `${user_id}`, user: { user_id } });
};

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

test('can restore discarded text until the next save', () => {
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
  expect(nameAndOffer()).toEqual(['丙*', 'discardUnsaved']);
  save();
  expect(nameAndOffer()).toEqual(['丙', null]);
});

test('keeps text that was discarded during a save', () => {
  open('1', '甲');
  type('乙');
  const endSaving = startSaving(named('乙'));
  type('丙');
  discardUnsaved();
  endSaving();
  restoreDiscarded();
  expect(shown()).toEqual(['1', '丙*']);
});

test('first restores the text that another version has replaced', () => {
  open('1', '甲');
  type('乙');
  discardUnsaved();
  type('丙');
  loadForEdit({ targetUserId: '1', draft: named('旧版') });
  restoreDiscarded();
  expect(nameAndOffer()).toEqual(['丙*', 'discardUnsaved']);
});

test('opens the last unsaved new work, and after saving it, the one before', () => {
  startNew();
  type('新人');
  startNew({ forceEmpty: true });
  expect(nameAndOffer()).toEqual(['', null]);
  type('又一个');
  open('1', '甲');
  startNew();
  expect(nameAndOffer()).toEqual(['又一个*', 'discardUnsaved']);
  save();
  store.getState().setTargetUserId('8');
  startNew();
  expect(nameAndOffer()).toEqual(['新人*', 'discardUnsaved']);
});

test('opens an unsaved new work rather than an empty one with only an idea', () => {
  startNew();
  type('新人');
  startNew({ forceEmpty: true });
  store.getState().writeIdea('generate', '会飞的邮差');
  startNew();
  expect(nameAndOffer()).toEqual(['新人*', 'discardUnsaved']);
  discardUnsaved();
  startNew();
  expect(store.getState().ideas).toEqual({ generate: '会飞的邮差' });
});

test('continues with the newest work after a restart, even if it has only an idea', async () => {
  jest.useFakeTimers();
  signIn(3);
  await jest.advanceTimersByTimeAsync(100);
  startNew();
  type('新人');
  startNew({ forceEmpty: true });
  store.getState().writeIdea('generate', '会飞的邮差');
  for (const user of [4, 3]) {
    signIn(user);
    await jest.advanceTimersByTimeAsync(100);
  }
  expect(store.getState().ideas).toEqual({ generate: '会飞的邮差' });
});

test('opens an empty work after a new one was discarded', () => {
  open('1', '甲');
  seedAsNew(named('甲的副本'));
  startNew();
  expect(nameAndOffer()).toEqual(['甲的副本*', 'discardUnsaved']);
  discardUnsaved();
  expect(nameAndOffer()).toEqual(['', 'restoreDiscarded']);
  startNew();
  expect(nameAndOffer()).toEqual(['', null]);
});

test('applies a late response to its work even if another work is open', () => {
  open('1', '甲');
  const { workKey, findDraft } = store.getState();
  open('2', '乙');
  patchDraft(() => named('写好了'), workKey);
  expect(findDraft(workKey)).toEqual(named('写好了'));
  open('1', '甲');
  expect(shown()).toEqual(['1', '写好了*']);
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

test('shows the unsaved text if it loads from the device after the work has opened', async () => {
  jest.useFakeTimers();
  signIn(1);
  await jest.advanceTimersByTimeAsync(100);
  open('1', '甲');
  const { relationship: _, ...olderDraft } = named('乙');
  patchDraft(() => olderDraft as CharacterDraft); // an older version of the app had fewer fields
  signIn(2);
  await jest.advanceTimersByTimeAsync(100);
  signIn(1);
  open('1', '甲');
  expect(nameAndOffer()).toEqual(['甲', null]);
  await jest.advanceTimersByTimeAsync(100);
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
  discardUnsaved();
  open('1', '别处的');
  open('1', '旧'); // another device has returned to this text
  expect(shown()).toEqual(['1', '旧']);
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
  const { draft, revertToSaved } = store.getState();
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
