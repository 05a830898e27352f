import { act, renderHook, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { CHARACTER_DRAFT_EXAMPLE } from '@/shared/creation/helper-draft';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { useCharacterCreateSession } from './useCharacterCreateSession';

let mockIsInFront = true;
jest.mock('expo-router', () => {
  const navigation = { isFocused: () => mockIsInFront };
  return {
    router: { navigate: jest.fn() },
    useNavigation: () => navigation,
    useIsFocused: () => true,
    useFocusEffect: () => {},
  };
});

const store = useCharacterCreateStore;
let answers: Record<string, PromiseDefer<object> | object>;
let requests: ReturnType<typeof fakeServer>;

const sent = (path: string) => requests.filter(({ url }) => url?.includes(path));
const toasts: string[] = [];
const isDialogOpen = () => useDialogStore.getState().visible;

async function openWork({ isLive = false, hasLocalDraft = false } = {}) {
  const draft = CHARACTER_DRAFT_EXAMPLE;
  answers = { getDraft: { data: { draft, has_local_draft: hasLocalDraft } } };
  store.getState().loadForEdit({ draft, targetUserId: '1', hasLiveVersion: isLive });
  const { result } = await renderHook(() => useCharacterCreateSession());
  await waitFor(() => expect(result.current.meta).not.toBeNull());
  return result;
}

const rename = (nickname: string) =>
  act(() =>
    store.getState().patchDraft((draft) => ({
      ...draft,
      userFields: { ...draft.userFields, nickname },
    })),
  );

beforeEach(() => {
  jest.mocked(router.navigate).mockClear();
  useDialogStore.getState().hideDialog();
  toasts.length = 0;
  jest.spyOn(useMessageStore.getState(), 'showMessage').mockImplementation(({ type, message }) => {
    if (type !== 'loading') toasts.push(message);
  });
  mockIsInFront = true;
  requests = fakeServer(({ url }) => {
    const path = url?.split('/').at(-1) ?? '';
    const response = answers[path] ?? {};
    return response instanceof PromiseDefer ? response.promise : response;
  });
});

test('text that is typed during a save stays unsaved', async () => {
  const session = await openWork();
  const saving = new PromiseDefer<object>();
  answers.saveDraft = saving;
  await rename('寄出');
  await act(async () => void session.current.handleSaveDraft());
  await act(async () => void session.current.handleSaveDraft());
  await rename('之后');
  await act(async () => saving.resolve({}));
  expect(sent('saveDraft')).toHaveLength(1);
  expect(toasts).toEqual(['草稿已保存，若要外部可见需先发布']);
  expect(session.current).toMatchObject({ hasDraftUnsavedChanges: true, saving: false });
  await rename('寄出');
  await waitFor(() => expect(session.current.hasDraftUnsavedChanges).toBe(false));
});

test.each([
  ['nothing has changed since the last publish', { isLive: true }, 0],
  ['a saved draft is not published yet', { isLive: true, hasLocalDraft: true }, 1],
  ['the work was never published', {}, 1],
])('when %s (%j), publishing sends %i requests', async (_, work, count) => {
  const session = await openWork(work);
  await act(() => session.current.handlePublish());
  expect(sent('creation/publish')).toHaveLength(count);
  expect(isDialogOpen()).toBe(count === 1);
  expect(toasts).toEqual(count === 1 ? [] : ['请先修改内容后再发布']);
});

test('publishes the text as it was at the tap, even if the author continues typing', async () => {
  const session = await openWork({ isLive: true, hasLocalDraft: true });
  const checked = new PromiseDefer<object>();
  answers.getDraft = checked;
  await act(async () => void session.current.handlePublish());
  await rename('没写');
  const draft = CHARACTER_DRAFT_EXAMPLE;
  await act(async () => checked.resolve({ data: { draft, has_local_draft: true } }));
  await waitFor(() => expect(sent('creation/publish')).toHaveLength(1));
  expect(JSON.parse(sent('creation/publish')[0]?.data).draft.userFields).toEqual(draft.userFields);
  expect(store.getState().draft.userFields.nickname).toBe('没写');
});

test("after a publish for review, the character doesn't count as live and its page opens", async () => {
  const session = await openWork();
  answers.publish = { data: { submitted_for_review: true } };
  await act(() => session.current.handlePublish());
  expect(session.current.headerTitle).toBe('创建角色');
  expect(router.navigate).toHaveBeenCalledTimes(1);
});

test('refreshes the version status after a failed publish', async () => {
  const session = await openWork();
  const publishing = new PromiseDefer<object>();
  answers.publish = publishing;
  await act(async () => void session.current.handlePublish());
  const draft = CHARACTER_DRAFT_EXAMPLE;
  answers.getDraft = { data: { draft, pending_review_version_status: 'pending' } };
  await act(async () => publishing.resolve({ success: false, error: '已有版本正在审核' }));
  await waitFor(() =>
    expect(session.current.meta).toMatchObject({ pending_review_version_status: 'pending' }),
  );
});

test('shows the publish result after the user leaves the editor, but not after another work is opened', async () => {
  const session = await openWork();
  const publishing = new PromiseDefer<object>();
  answers.publish = publishing;
  await act(async () => void session.current.handlePublish());
  mockIsInFront = false;
  await act(async () => publishing.resolve({}));
  expect(toasts).toEqual(['已发布且生效可用']);
  expect(isDialogOpen()).toBe(false);

  const secondPublish = new PromiseDefer<object>();
  answers.publish = secondPublish;
  await rename('改过');
  await act(async () => void session.current.handlePublish());
  await act(() =>
    store.getState().openForEdit({ draft: CHARACTER_DRAFT_EXAMPLE, targetUserId: '2' }),
  );
  await waitFor(() => expect(session.current.meta).not.toBeNull());
  await act(async () => secondPublish.resolve({}));
  expect(toasts).toHaveLength(1);
  expect(store.getState()).toMatchObject({ targetUserId: '2', hasLiveVersion: false });
});

test('still shows a running publish when the user returns to the work', async () => {
  const session = await openWork();
  const publishing = new PromiseDefer<object>();
  answers.publish = publishing;
  await act(async () => void session.current.handlePublish());
  const open = (targetUserId: string) =>
    act(() => store.getState().openForEdit({ draft: CHARACTER_DRAFT_EXAMPLE, targetUserId }));
  await open('2');
  expect(session.current.publishing).toBe(false);
  await open('1');
  const { result } = await renderHook(() => useCharacterCreateSession());
  expect(result.current).toMatchObject({ publishing: true, isLocked: true });
  await act(async () => publishing.resolve({}));
  expect(result.current).toMatchObject({ publishing: false, hasLiveVersion: true });
});
