import { act, renderHook } from '@testing-library/react-native';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { noteSignedInUser } from '@/platform/session/userScopedStores';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { CharacterDraft } from '@/shared/creation/types';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { apiCreationCancelReview } from './api';
import { useDraftSwitch } from './useDraftSwitch';

const store = useCharacterCreateStore;
const nameIt = (nickname: string): CharacterDraft => ({
  ...CHARACTER_DRAFT_DEFAULT,
  userFields: { ...CHARACTER_DRAFT_DEFAULT.userFields, nickname },
});
const nickname = () => store.getState().draft.userFields.nickname;
const toasts: string[] = [];

/** The open work has an unsaved name; the switch brings another one. */
async function openWork() {
  store.getState().loadForEdit({ draft: nameIt('原来'), targetUserId: '1' });
  store.getState().patchDraft(() => nameIt('没存'));
  const { result } = await renderHook(() =>
    useDraftSwitch({
      store,
      targetUserId: '1',
      onLoaded: ({ draft }, targetUserId) =>
        store.getState().loadForEdit({ draft: draft as CharacterDraft, targetUserId }),
    }),
  );
  const begin = () =>
    void result.current.switchDraft({
      send: apiCreationCancelReview,
      isDone: (_, isOther) => isOther,
      busyText: '请稍候',
      successText: '换好了',
      failurePrefix: '没换成：',
    });
  return { result, begin };
}

beforeEach(() => {
  // Whoever signs in inherits no request whose outcome is unknown.
  for (const user of ['first', 'second']) noteSignedInUser(user);
  toasts.length = 0;
  jest
    .spyOn(useMessageStore.getState(), 'showMessage')
    .mockImplementation(({ message }) => void toasts.push(message));
});

test('the editor waits for the new draft, and asks again for one that did not come', async () => {
  let answer = new PromiseDefer<object>();
  const requests = fakeServer(({ method }) => (method === 'post' ? {} : answer.promise));
  const { result, begin } = await openWork();
  await act(async () => begin());
  await act(async () => begin());
  expect(result.current.progress).toEqual({ busyText: '请稍候' });
  await act(async () => answer.resolve({ status: 500 }));
  expect([nickname(), ...toasts]).toEqual(['没存']);

  answer = new PromiseDefer();
  await act(async () => result.current.progress?.loadAgain?.());
  expect(result.current.progress).toEqual({ busyText: '请稍候' });
  await act(async () => answer.resolve({ data: { draft: nameIt('换来') } }));
  expect(result.current.progress).toBeUndefined();
  expect([nickname(), ...toasts]).toEqual(['换来', '换好了']);
  expect(requests.filter(({ method }) => method === 'post')).toHaveLength(1);
});

test.each([
  ['carried out', '换来', ['换来', '换好了']],
  ['not carried out', '原来', ['没存', expect.stringMatching(/^没换成：/)]],
])('without an answer, a request counts as %s by the saved draft', async (_, saved, outcome) => {
  jest.useFakeTimers();
  fakeServer(({ method }) =>
    method === 'post' ? { status: 504 } : { data: { draft: nameIt(saved) } },
  );
  const { result, begin } = await openWork();
  await act(async () => begin());
  await act(() => jest.advanceTimersByTimeAsync(40_000));
  expect(result.current.progress).toBeUndefined();
  expect([nickname(), ...toasts]).toEqual(outcome);
});

test('a draft that comes late does not touch the work that is open by then', async () => {
  const answer = new PromiseDefer<object>();
  fakeServer(({ method }) => (method === 'post' ? {} : answer.promise));
  const { result, begin } = await openWork();
  await act(async () => begin());
  await act(async () => store.getState().openForEdit({ draft: nameIt('别的'), targetUserId: '2' }));
  expect(result.current.progress).toBeUndefined();
  await act(async () => answer.resolve({ data: { draft: nameIt('换来') } }));
  expect([nickname(), ...toasts]).toEqual(['别的']);
});

test('a work without changes that is opened again meanwhile still waits for its new draft', async () => {
  const answer = new PromiseDefer<object>();
  fakeServer(({ method }) => (method === 'post' ? {} : answer.promise));
  const { result, begin } = await openWork();
  await act(async () => store.getState().patchDraft(() => nameIt('原来')));
  await act(async () => begin());
  await act(async () => store.getState().openForEdit({ draft: nameIt('别的'), targetUserId: '2' }));
  await act(async () => store.getState().openForEdit({ draft: nameIt('原来'), targetUserId: '1' }));
  expect(result.current.progress).toEqual({ busyText: '请稍候' });
  await act(async () => answer.resolve({ data: { draft: nameIt('换来') } }));
  expect([nickname(), ...toasts]).toEqual(['换来', '换好了']);
});

test('a work that was loaded anew meanwhile does not ask for its draft again', async () => {
  fakeServer(({ method }) => (method === 'post' ? {} : { status: 500 }));
  const { result, begin } = await openWork();
  await act(async () => store.getState().patchDraft(() => nameIt('原来')));
  await act(async () => begin());
  expect(result.current.progress?.loadAgain).toBeDefined();
  await act(async () => store.getState().openForEdit({ draft: nameIt('原来'), targetUserId: '1' }));
  expect(result.current.progress).toBeUndefined();
});
