import { act, renderHook } from '@testing-library/react-native';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { handleSignedInUser } from '@/platform/session/userScopedStores';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { CharacterDraft } from '@/shared/creation/types';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { apiCreationCancelReview } from './api';
import { useDraftSwitch } from './useDraftSwitch';

const store = useCharacterCreateStore;
const makeDraft = (nickname: string): CharacterDraft => ({
  ...CHARACTER_DRAFT_DEFAULT,
  userFields: { ...CHARACTER_DRAFT_DEFAULT.userFields, nickname },
});
const nickname = () => store.getState().draft.userFields.nickname;
const toasts: string[] = [];

/** Opens a work and types a name that isn't saved. */
async function openWork() {
  store.getState().loadForEdit({ draft: makeDraft('原来'), targetUserId: '1' });
  store.getState().patchDraft(() => makeDraft('没存'));
  const { result } = await renderHook(() =>
    useDraftSwitch({
      store,
      targetUserId: '1',
      onLoaded: ({ draft }, targetUserId) =>
        store.getState().loadForEdit({ draft: draft as CharacterDraft, targetUserId }),
    }),
  );
  const startSwitch = () =>
    void result.current.switchDraft({
      send: apiCreationCancelReview,
      isDone: (_, isNewDraft) => isNewDraft,
      busyText: '请稍候',
      successText: '换好了',
      failurePrefix: '没换成：',
    });
  return { result, startSwitch };
}

beforeEach(() => {
  // Signing in as another user clears the unanswered writes of the previous test.
  for (const user of ['first', 'second']) handleSignedInUser(user);
  toasts.length = 0;
  jest
    .spyOn(useMessageStore.getState(), 'showMessage')
    .mockImplementation(({ message }) => void toasts.push(message));
});

test('waits for the new draft, and offers to reload it after a failure', async () => {
  let response = new PromiseDefer<object>();
  const requests = fakeServer(({ method }) => (method === 'post' ? {} : response.promise));
  const { result, startSwitch } = await openWork();
  await act(async () => startSwitch());
  await act(async () => startSwitch());
  expect(result.current.progress).toEqual({ busyText: '请稍候' });
  // A save that was still running ends.
  await act(async () => store.getState().startSaving(makeDraft('没存'))());
  await act(async () => response.resolve({ status: 500 }));
  expect([nickname(), ...toasts]).toEqual(['没存']);

  response = new PromiseDefer();
  await act(async () => result.current.progress?.loadAgain?.());
  expect(result.current.progress).toEqual({ busyText: '请稍候' });
  await act(async () => response.resolve({ data: { draft: makeDraft('换来') } }));
  expect(result.current.progress).toBeUndefined();
  expect([nickname(), ...toasts]).toEqual(['换来', '换好了']);
  expect(requests.filter(({ method }) => method === 'post')).toHaveLength(1);
});

test.each([
  ['processed', '换来', ['换来', '换好了']],
  ['not processed', '原来', ['没存', expect.stringMatching(/^没换成：/)]],
])('detects from the saved draft that an unanswered request was %s', async (_, saved, outcome) => {
  jest.useFakeTimers();
  fakeServer(({ method }) =>
    method === 'post' ? { status: 504 } : { data: { draft: makeDraft(saved) } },
  );
  const { result, startSwitch } = await openWork();
  await act(async () => startSwitch());
  await act(() => jest.advanceTimersByTimeAsync(40_000));
  expect(result.current.progress).toBeUndefined();
  expect([nickname(), ...toasts]).toEqual(outcome);
});

test('ignores a late draft if another work is open', async () => {
  const response = new PromiseDefer<object>();
  fakeServer(({ method }) => (method === 'post' ? {} : response.promise));
  const { result, startSwitch } = await openWork();
  await act(async () => startSwitch());
  await act(async () =>
    store.getState().openForEdit({ draft: makeDraft('别的'), targetUserId: '2' }),
  );
  expect(result.current.progress).toBeUndefined();
  await act(async () => response.resolve({ data: { draft: makeDraft('换来') } }));
  expect([nickname(), ...toasts]).toEqual(['别的']);
});

test('still waits for the new draft when an unchanged work is reopened', async () => {
  const response = new PromiseDefer<object>();
  fakeServer(({ method }) => (method === 'post' ? {} : response.promise));
  const { result, startSwitch } = await openWork();
  await act(async () => store.getState().patchDraft(() => makeDraft('原来')));
  await act(async () => startSwitch());
  await act(async () =>
    store.getState().openForEdit({ draft: makeDraft('别的'), targetUserId: '2' }),
  );
  await act(async () =>
    store.getState().openForEdit({ draft: makeDraft('原来'), targetUserId: '1' }),
  );
  expect(result.current.progress).toEqual({ busyText: '请稍候' });
  await act(async () => response.resolve({ data: { draft: makeDraft('换来') } }));
  expect([nickname(), ...toasts]).toEqual(['换来', '换好了']);
});

test('no longer offers to reload the draft after the work was reopened', async () => {
  fakeServer(({ method }) => (method === 'post' ? {} : { status: 500 }));
  const { result, startSwitch } = await openWork();
  await act(async () => store.getState().patchDraft(() => makeDraft('原来')));
  await act(async () => startSwitch());
  expect(result.current.progress?.loadAgain).toBeDefined();
  await act(async () =>
    store.getState().openForEdit({ draft: makeDraft('原来'), targetUserId: '1' }),
  );
  expect(result.current.progress).toBeUndefined();
});
