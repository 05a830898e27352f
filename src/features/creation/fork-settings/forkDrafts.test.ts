import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { AppStorage } from '@/platform/storage/AppStorage';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { toForkSettings } from '@/shared/creation/fork-settings';
import {
  type CharacterForkAnswer,
  getForkDraftStore,
  loadFork,
  markForkSaved,
  markForkSent,
  patchFork,
  replaceFork,
  resolveForkDraft,
} from './forkDrafts';

const settings = toForkSettings(CHARACTER_DRAFT_DEFAULT);
const withOther = (其他: string) => ({ ...settings, profile: { ...settings.profile, 其他 } });
const answer = (changes: object = {}): CharacterForkAnswer => ({
  settings: { ...settings, ...changes },
  nickname: '许念',
  agent_mode: 'character',
});

let lastFork = 0;

function openFork(saved = answer()) {
  lastFork += 1;
  const store = getForkDraftStore(String(lastFork));
  loadFork(store, saved);
  return { store, read: () => resolveForkDraft(store.getState()) };
}

test('after a reset the next edit brings back nothing that the original lacks', () => {
  const { store, read } = openFork(answer({ profile: { ...settings.profile, 口头禅: '好呀' } }));
  replaceFork(store, settings);
  patchFork(store, { profile: { 年龄: '20' } });
  expect(read().profile).toEqual({ ...settings.profile, 年龄: '20' });
});

test('edits wait for the next visit, also after a save without an answer', () => {
  const { store, read } = openFork();
  patchFork(store, { profile: { 其他: '第一句' } });
  loadFork(store, answer());
  expect(read().profile.其他).toBe('第一句');

  markForkSent(store, withOther('第一句'));
  patchFork(store, { profile: { 其他: '第二句' } });
  loadFork(store, answer(withOther('第一句')));
  expect(read().profile.其他).toBe('第二句');

  // Changed elsewhere: the edits were made on settings that are gone.
  loadFork(store, answer(withOther('别处写的')));
  expect(read().profile.其他).toBe('别处写的');
});

test('edits stay while two saves of them are on their way', () => {
  const { store, read } = openFork();
  const [first, second] = [withOther('第一句'), withOther('第二句')];
  for (const settings of [first, second]) {
    patchFork(store, settings);
    markForkSent(store, settings);
  }
  patchFork(store, { profile: { 性格描述: '新写的' } });
  loadFork(store, answer(first));
  markForkSaved(store, first, null);
  loadFork(store, answer(second));
  expect(read().profile).toMatchObject({ 其他: '第二句', 性格描述: '新写的' });
});

test('a save that arrives after a newer one takes nothing away', () => {
  const { store, read } = openFork();
  const [older, newer] = [withOther('第一句'), withOther('第二句')];
  for (const settings of [older, newer]) {
    patchFork(store, settings);
    markForkSent(store, settings);
  }
  markForkSaved(store, newer, store.getState().patch);
  loadFork(store, answer(older));
  expect(read().profile.其他).toBe('第二句');
  expect(store.getState().patch).not.toBeNull();
});

test('what comes in during a save stays unsaved', () => {
  const { store, read } = openFork();
  patchFork(store, { profile: { 其他: '送出的' } });
  const { patch } = store.getState();
  patchFork(store, { profile: { 性格描述: '迟到的' } });
  markForkSaved(store, withOther('送出的'), patch);
  expect(store.getState().patch).not.toBeNull();
  expect(read().profile).toMatchObject({ 其他: '送出的', 性格描述: '迟到的' });
});

test('an edit that changes nothing is none', () => {
  const { store } = openFork();
  patchFork(store, { userFields: { nickname: '' } });
  expect(store.getState().patch).toBeNull();
});

test('edits outlive the app, over the settings that they were made on', async () => {
  jest.useFakeTimers();
  const { store } = openFork();
  patchFork(store, { profile: { 其他: '第一句' } });
  for (const id of ['kept', 'changed']) {
    await AppStorage.setJson(`unsavedWork:fork:1:${id}`, store.getState());
  }
  const changed = getForkDraftStore('changed');
  loadFork(changed, answer(withOther('别处写的')));
  useGlobalAuthStore.getState().setAuth({ token: '1', user: { user_id: 1 } });
  await jest.advanceTimersByTimeAsync(100);
  const kept = getForkDraftStore('kept');
  loadFork(kept, answer());
  const read = (fork: typeof kept) => resolveForkDraft(fork.getState()).profile.其他;
  expect([kept, changed].map(read)).toEqual(['第一句', '别处写的']);
});
