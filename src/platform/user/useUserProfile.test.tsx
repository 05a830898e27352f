import { act, renderHook, waitFor } from '@testing-library/react-native';
import { connectNotice } from '@/platform/notice';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { createDefaultUserHabit } from '@/shared/generation/habit';
import { connectAvatarPicker } from './avatarPicker';
import { useUserProfile } from './useUserProfile';

const toast = jest.fn();
connectNotice({ error: toast, success: toast, info: toast, warning: toast });

let record: { user_id: number; nickname?: string | null; avatar_url?: string };

const signIn = (user_id: number) => {
  record = { user_id, nickname: `用户${user_id}` };
  const user = { ...record, user_habit: createDefaultUserHabit() };
  return UserAuthService.applySession({ token: `t${user_id}`, user });
};

beforeEach(async () => {
  toast.mockClear();
  jest.spyOn(console, 'error').mockReturnValue();
  fakeServer(({ method, data }) => {
    if (method === 'post') record = { ...record, ...JSON.parse(data) };
    return { data: record };
  });
  await signIn(1);
});

afterAll(() => queryClient.clear()); // the cache's timers would keep Jest running

test('updates the profile and the session with a changed field', async () => {
  const { result } = await renderHook(useUserProfile);
  await waitFor(() => expect(result.current.user?.nickname).toBe('用户1'));
  await act(() => result.current.updateUser({ nickname: '新名字' }));
  await waitFor(() => expect(result.current.user?.nickname).toBe('新名字'));
  expect(useGlobalAuthStore.getState().authData?.user.nickname).toBe('新名字');
});

test("doesn't restore the old name from a response that is older than the change", async () => {
  const answers: (() => void)[] = [];
  fakeServer(({ method, data }) => {
    if (method === 'post') record = { ...record, ...JSON.parse(data) };
    const snapshot = record;
    return method === 'post'
      ? { data: snapshot }
      : new Promise((resolve) => answers.push(() => resolve({ data: snapshot })));
  });
  const { result } = await renderHook(useUserProfile);
  await waitFor(() => expect(answers).toHaveLength(1));
  await act(() => result.current.updateUser({ nickname: '新名字' }));
  await act(async () => answers[0]?.());
  expect(useGlobalAuthStore.getState().authData?.user.nickname).toBe('新名字');
  await act(async () => answers[1]?.());
  expect(result.current.user?.nickname).toBe('新名字');
});

test("never shows the previous user's profile to the next user", async () => {
  const { result } = await renderHook(useUserProfile);
  await waitFor(() => expect(result.current.user).toBeDefined());
  await act(() => signIn(2));
  expect(result.current.user?.user_id).not.toBe(1);
  await waitFor(() => expect(result.current.user?.user_id).toBe(2));
  await act(() => UserAuthService.logout({ shouldRedirect: false }));
  expect(result.current.user).toBeUndefined();
});

test('saves a picked avatar even if the first response is lost', async () => {
  let isNextResponseLost = true;
  fakeServer(({ method, data }) => {
    if (method !== 'post') return { data: record };
    record = { ...record, ...JSON.parse(data) };
    const response = isNextResponseLost ? { status: 504 } : { data: record };
    isNextResponseLost = false;
    return response;
  });
  const { result } = await renderHook(useUserProfile);
  connectAvatarPicker(async () => null);
  await act(() => result.current.uploadAvatar());
  expect(toast).not.toHaveBeenCalled();

  connectAvatarPicker(async () => '/avatars/new.webp');
  await act(() => result.current.uploadAvatar());
  expect(toast.mock.calls).toEqual([['头像已更新']]);
  await waitFor(() => expect(result.current.user?.avatar_url).toBe('/avatars/new.webp'));
});

test("reports a profile that can't be loaded", async () => {
  fakeServer(() => ({ success: false, error: '维护中' }));
  await renderHook(useUserProfile);
  await waitFor(() => expect(toast).toHaveBeenCalledWith('加载资料失败：维护中'));
});
