import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import type { PropsWithChildren } from 'react';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { createDefaultUserHabit } from '@/shared/generation/habit';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { cancelDialog, confirmDialog } from '@/ui/overlays/dialog/answerDialog';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { useConfess } from './useConfess';

jest.mock('expo-router', () => ({
  router: { replace: jest.fn() },
  useNavigation: () => ({ isFocused: () => true, getState: () => ({ routes: [{ key: 'page' }] }) }),
  useRoute: () => ({ key: 'page' }),
}));

type Reply = Awaited<ReturnType<Parameters<typeof fakeServer>[0]>>;

let agreedAt: number | null;
let ownPosts: object[];
let respond: (path: string) => Reply | Promise<Reply>;
let requests: ReturnType<typeof fakeServer>;
const sent = (path: string) => requests.filter(({ url }) => url === path);

const signIn = (user_id: number) =>
  act(() =>
    UserAuthService.applySession({
      token: `t${user_id}`,
      user: { user_id, user_habit: createDefaultUserHabit() },
    }),
  );
const QueryProvider = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);
const openPage = async (confessId?: string) => {
  const { result } = await renderHook(() => useConfess(confessId), { wrapper: QueryProvider });
  return result;
};
const shownDialog = () => useDialogStore.getState().options;

beforeEach(async () => {
  jest.mocked(router.replace).mockClear();
  agreedAt = 1;
  ownPosts = [];
  respond = () => ({ data: { confession_id: 'p1' } });
  requests = fakeServer(({ url = '' }) =>
    url === '/users/getMe'
      ? { data: { user_id: 1, eula_agreed_at: agreedAt } }
      : url === '/users/updateEulaAgreement'
        ? {}
        : url === '/confessions/getListByUserId'
          ? { data: { items: ownPosts } }
          : respond(url),
  );
  await signIn(2);
  await signIn(1);
});
afterAll(() => queryClient.clear()); // its timers would keep Jest running

test('publishes a text only once, even if the page is reopened and the text submitted again', async () => {
  const created = new PromiseDefer<Reply>();
  respond = () => created.promise;
  const page = await openPage();
  await act(async () => page.current.setText(' 你好 '));
  await act(async () => page.current.togglePublic());
  await act(async () => void page.current.submit());
  const reopenedPage = await openPage();
  await act(async () => void reopenedPage.current.submit());
  expect(reopenedPage.current).toMatchObject({ text: ' 你好 ', isSaving: true });

  await act(async () => created.resolve({ data: { confession_id: 'p1' } }));
  expect(sent('/confessions/create')).toHaveLength(1);
  expect(JSON.parse(sent('/confessions/create')[0]?.data)).toEqual({
    content: '你好',
    is_public: false,
  });
  expect(router.replace).toHaveBeenCalledWith({
    pathname: '/confess',
    params: { confessId: 'p1' },
  });
  expect(page.current).toMatchObject({ text: '', isSaving: false });
});

test.each([
  ['keeps the text after a refusal', { success: false, error: '发得太快了' }, '发得太快了', '你好'],
  ["clears the text of a published post that can't be found", { data: null }, '发表成功', ''],
])('%s', async (_, reply, toast, text) => {
  respond = () => reply;
  const page = await openPage();
  await act(async () => page.current.setText('你好'));
  await act(() => page.current.submit());
  await waitFor(() => expect(useMessageStore.getState().messageInfo?.message).toBe(toast));
  expect(page.current).toMatchObject({ text, isSaving: false });
  expect(router.replace).not.toHaveBeenCalled();
});

test('opens a new post that the server has created without returning it', async () => {
  respond = () => {
    ownPosts = [{ confession_id: 'p1', content: '你好' }];
    return { data: null };
  };
  const page = await openPage();
  await act(async () => page.current.setText('你好'));
  await act(() => page.current.submit());
  expect(page.current.text).toBe('');
  expect(router.replace).toHaveBeenCalledWith({
    pathname: '/confess',
    params: { confessId: 'p1' },
  });
});

test('sends nothing before the user has accepted the agreement', async () => {
  agreedAt = null;
  const page = await openPage();
  await act(async () => page.current.setText('你好'));
  for (const answerDialog of [cancelDialog, confirmDialog]) {
    await act(async () => void page.current.submit());
    await waitFor(() => expect(shownDialog()).not.toBeNull());
    expect(sent('/confessions/create')).toEqual([]);
    await act(async () => {
      const options = shownDialog();
      if (options) await answerDialog(options);
    });
  }
  await waitFor(() => expect(sent('/confessions/create')).toHaveLength(1));
  expect(sent('/users/updateEulaAgreement')).toHaveLength(1);
});

test('keeps an edited text after the session has expired, until it is saved', async () => {
  const stored = { confession_id: 'p2', content: '旧', is_public: false };
  respond = (path) =>
    path === '/confessions/update' ? { status: 401, error: '登录已失效' } : { data: stored };
  const page = await openPage('p2');
  await waitFor(() => expect(page.current.text).toBe('旧'));
  await act(async () => page.current.edit());
  await act(async () => page.current.setText('新'));
  await act(() => page.current.submit());
  await signIn(1);

  respond = () => ({ data: { ...stored, content: '新' } });
  const nextPage = await openPage('p2');
  expect(nextPage.current).toMatchObject({ text: '新', isPublic: false, isReadOnly: false });
  await act(() => nextPage.current.submit());
  expect(nextPage.current).toMatchObject({ text: '新', isReadOnly: true });
});
