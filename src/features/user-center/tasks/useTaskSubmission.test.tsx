import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { editImage } from '@/platform/device/imageEditor';
import { chooseFromSystem } from '@/platform/device/imagePicker';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { createDefaultUserHabit } from '@/shared/generation/habit';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { useTaskSubmission } from './useTaskSubmission';
import { useUserTask } from './useUserTask';

let routes = [{ key: 'page' }];
jest.mock('expo-router', () => ({
  useIsFocused: () => true,
  useNavigation: () => ({ isFocused: () => true, getState: () => ({ routes }) }),
  useRoute: () => ({ key: 'page' }),
}));
jest.mock('@/platform/device/imagePicker');
jest.mock('@/platform/device/imageEditor');
jest.mock('@/platform/device/mediaLibrary', () => ({
  readLibraryPermission: async () => ({ granted: true }),
}));

type Reply = Awaited<ReturnType<Parameters<typeof fakeServer>[0]>>;

const LOST: Reply = { status: 500, error: '网络开小差了' };
const OLDER = { submission_id: '1', text_content: '看这里', image_urls: null, reject_reason: null };
let answers: Record<string, Reply>;
let requests: ReturnType<typeof fakeServer>;
const sent = (path: string) => requests.filter(({ url }) => url === path);

const picture = (name: number) => ({ uri: `file:///${name}.png`, width: 1, height: 1 });
const mockPick = (count: number) =>
  jest
    .mocked(chooseFromSystem)
    .mockResolvedValueOnce(Array.from({ length: count }, (_, n) => picture(n)));

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);
const usePage = () => ({ ...useUserTask('t1'), ...useTaskSubmission('t1') });
const open = async () => {
  const { result, unmount } = await renderHook(usePage, { wrapper });
  await waitFor(() => expect(result.current.task).toBeDefined());
  return { page: result, unmount };
};

beforeEach(async () => {
  routes = [{ key: 'page' }];
  jest.mocked(editImage).mockResolvedValue(picture(0));
  answers = {
    '/user-task/uploadImages': { data: { image_urls: ['tasks/a.jpg'] } },
    '/user-task/getDetail': { data: { my_submissions: [OLDER] } },
  };
  requests = fakeServer(({ url = '' }) => answers[url] ?? {});
  for (const user_id of [2, 1]) {
    const user = { user_id, user_habit: createDefaultUserHabit() };
    await act(() => UserAuthService.applySession({ token: `t${user_id}`, user }));
  }
  useMessageStore.getState().hideMessage();
});
afterAll(() => queryClient.clear()); // its timers would keep Jest waiting

test('reports success for an accepted submission even if the task cannot be reloaded', async () => {
  const { page } = await open();
  expect(page.current.task?.my_submissions).toEqual([
    { ...OLDER, image_urls: [], reject_reason: '' },
  ]);
  answers['/user-task/getDetail'] = LOST;
  mockPick(14);
  await act(() => page.current.addPictures());
  expect(page.current.pictures).toHaveLength(12);
  await act(async () => page.current.setText(' 看这里 '));
  await act(async () => {
    await Promise.all([page.current.submit(), page.current.submit()]);
  });

  expect(sent('/user-task/submit').map(({ data }) => JSON.parse(data))).toEqual([
    { user_task_id: 't1', text_content: ' 看这里 ', image_urls: ['tasks/a.jpg'] },
  ]);
  // Uploading twelve images can take longer than the usual 45 seconds.
  expect(sent('/user-task/uploadImages')[0]?.timeout).toBeGreaterThan(120_000);
  expect(page.current).toMatchObject({ isSubmitted: true, text: '', pictures: [] });
  expect(useMessageStore.getState().visible).toBe(false);
});

test.each([
  [
    'an upload that stores nothing',
    '/user-task/uploadImages',
    { data: { image_urls: [] } },
    '图片上传失败',
  ],
  ['a rejection', '/user-task/submit', { success: false, error: '已达提交上限' }, '已达提交上限'],
])('%s keeps the text and the images', async (_, path, reply, toast) => {
  answers[path] = reply;
  const { page } = await open();
  mockPick(1);
  await act(() => page.current.addPictures());
  await act(async () => page.current.setText('看这里'));
  await act(() => page.current.submit());
  await waitFor(() => expect(useMessageStore.getState().messageInfo?.message).toBe(toast));
  expect(page.current).toMatchObject({ isSubmitted: false, isSubmitting: false, text: '看这里' });
  expect(page.current.pictures).toHaveLength(1);
});

test.each([
  ['has arrived', ['看这里'], true],
  ['has not arrived', [], false],
  ['has not arrived, although another one has', ['看那里'], false],
])(
  'after a lost response, finds that a submission identical to an older one %s',
  async (_, texts, hasArrived) => {
    const { page } = await open();
    const added = texts.map((text_content) => ({ ...OLDER, submission_id: '2', text_content }));
    answers['/user-task/getDetail'] = { data: { my_submissions: [...added, OLDER] } };
    answers['/user-task/submit'] = LOST;
    jest.useFakeTimers();
    await act(async () => page.current.setText('看这里'));
    await act(async () => {
      const submitting = page.current.submit();
      await jest.advanceTimersByTimeAsync(40_000);
      await submitting;
    });
    jest.useRealTimers();
    expect(page.current).toMatchObject({
      isSubmitted: hasArrived,
      text: hasArrived ? '' : '看这里',
    });
    expect(useMessageStore.getState().visible).toBe(!hasArrived);
  },
);

test('discards images that the user chooses after the page has closed', async () => {
  const { page, unmount } = await open();
  let choose = (_: ReturnType<typeof picture>[]) => {};
  jest.mocked(chooseFromSystem).mockReturnValueOnce(new Promise((resolve) => (choose = resolve)));
  const picking = page.current.addPictures();
  routes = [];
  await unmount();
  choose([picture(1)]);
  await picking;
  expect((await open()).page.current.pictures).toEqual([]);
});
