import AsyncStorage from '@react-native-async-storage/async-storage';
import { router } from 'expo-router';
import { connectNotice } from '@/platform/notice';
import { fakeServer } from '@/platform/server/fakeServer';
import { AppStorage } from '@/platform/storage/AppStorage';
import { UserHabit } from '@/platform/user/habit/UserHabit';
import type { AuthData, CurrentUser } from '@/shared/account/session';
import { createDefaultUserHabit } from '@/shared/generation/habit';
import { LoginGate } from './LoginGate';
import { UserAuthService } from './UserAuthService';
import { useGlobalAuthStore } from './useGlobalAuthStore';
import { registerOtherUserReset, registerUserScopedReset } from './userScopedStores';

const toast = jest.fn();
connectNotice({ error: toast, success: toast, info: toast, warning: toast });

/** Represents every store that holds one user's data. */
let userData = '';
registerUserScopedReset(() => {
  userData = '';
});

const store = () => useGlobalAuthStore.getState();
const initialStore = store();

function session(user_id: string, fields: Partial<CurrentUser> = {}, token = `token-${user_id}`) {
  const user = { user_id, user_habit: createDefaultUserHabit(), ...fields };
  return { token, user } satisfies AuthData;
}

beforeEach(async () => {
  for (const level of ['warn', 'error'] as const) jest.spyOn(console, level).mockReturnValue();
  jest.spyOn(router, 'canDismiss').mockReturnValue(false);
  jest.spyOn(router, 'replace').mockReturnValue();
  toast.mockClear();
  LoginGate.syncCurrentHref('/(tabs)/discovery');
  await AppStorage.clear();
  await UserAuthService.logout({ shouldRedirect: false });
  useGlobalAuthStore.setState(initialStore);
});

describe('start-up', () => {
  test('renews the stored session once for all callers', async () => {
    await AppStorage.setJson('authData', session('1', {}, 'stored'));
    const requests = fakeServer(() => ({ data: session('1', {}, 'fresh') }));
    await Promise.all([UserAuthService.bootstrap(), UserAuthService.bootstrap()]);
    expect(requests.map(({ headers }) => headers.Authorization)).toEqual(['Bearer stored']);
    expect(store()).toMatchObject({ isAuthenticated: true, isInitialized: true, isLoading: false });
    expect(await AppStorage.getJson('authData')).toMatchObject({ token: 'fresh' });
  });

  test.each([
    ['a refused session', { status: 401 }],
    ['a response without a session', {}],
  ])('%s starts the app as a guest, without a message', async (_, reply) => {
    await AppStorage.setJson('authData', session('1'));
    fakeServer(() => reply);
    await UserAuthService.bootstrap();
    expect(store()).toMatchObject({ isAuthenticated: false, isInitialized: true, bootError: null });
    expect(await AppStorage.getItem('authData')).toBeNull();
    expect(toast).not.toHaveBeenCalled();
  });

  test('keeps the stored session for a retry if the server is down', async () => {
    await AppStorage.setJson('authData', session('1'));
    fakeServer(() => ({ status: 500, error: '维护中' }));
    await UserAuthService.bootstrap();
    expect(store()).toMatchObject({ bootError: '维护中', isInitialized: false, isLoading: false });

    fakeServer(() => ({ data: session('1') }));
    await UserAuthService.bootstrap();
    expect(store()).toMatchObject({ bootError: null, isAuthenticated: true });
  });

  test("keeps a session that can't be read, and uses it at the next attempt", async () => {
    await AppStorage.setJson('authData', session('1'));
    fakeServer(({ headers }) => ({ data: headers.Authorization && session('1') }));
    jest.spyOn(AppStorage, 'getItem').mockRejectedValueOnce(new Error('key store is busy'));
    await UserAuthService.bootstrap();
    expect(store().bootError).toBe('登录状态读取失败，请重试');
    await UserAuthService.bootstrap();
    expect(store()).toMatchObject({ bootError: null, isAuthenticated: true });
  });

  test("stops waiting for a server that doesn't respond", async () => {
    jest.useFakeTimers();
    fakeServer(() => new Promise(() => {}));
    const bootstrap = UserAuthService.bootstrap();
    await jest.advanceTimersByTimeAsync(15_000);
    await bootstrap;
    jest.useRealTimers();
    expect(store().bootError).toBe('登录校验超时，请重试');
  });

  test('reports an error after an outage of 15 seconds and stops retrying', async () => {
    jest.useFakeTimers();
    const requests = fakeServer(() => ({ status: 503, error: '维护中' }));
    void UserAuthService.bootstrap();
    await jest.advanceTimersByTimeAsync(15_000);
    expect(store().bootError).toBe('维护中');
    const { length } = requests;
    await jest.advanceTimersByTimeAsync(30_000);
    jest.useRealTimers();
    expect(requests).toHaveLength(length);
  });

  test('reports an unknown server override once and deletes it', async () => {
    await AppStorage.setItem('dev_api_server_env_override', 'local');
    fakeServer(() => ({}));
    await UserAuthService.bootstrap();
    expect(store().bootError).toBe('非法 API 环境覆盖：local');
    await UserAuthService.bootstrap();
    expect(store().bootError).toBeNull();
  });
});

describe('one user never sees the data of another', () => {
  test("keeps typed text for its author's return, and clears it when another user signs in", async () => {
    let typedText = 'half a letter';
    registerOtherUserReset(() => {
      typedText = '';
    });
    await UserAuthService.applySession(session('1'));
    typedText = 'half a letter';
    await UserAuthService.logout({ shouldRedirect: false });
    await UserAuthService.applySession(session('1'));
    expect(typedText).toBe('half a letter');
    await UserAuthService.logout({ shouldRedirect: false });
    await UserAuthService.applySession(session('2'));
    expect(typedText).toBe('');
  });

  test('clears the stores when another user signs in, but not when the session is renewed', async () => {
    await UserAuthService.applySession(session('1'));
    userData = 'chats of 1';
    await UserAuthService.applySession(session('1', {}, 'renewed'));
    expect(userData).toBe('chats of 1');
    await UserAuthService.applySession(session('2'));
    expect(userData).toBe('');
  });

  test('also removes data that is stored again during the sign-out', async () => {
    await UserAuthService.applySession(
      session('1', { user_habit: { ...createDefaultUserHabit(), output_length: 'extra' } }),
    );
    jest.spyOn(router, 'replace').mockImplementation(() => {
      userData = 'loaded again';
      void AppStorage.setItem('pushToken:lastUploaded:1', 'token');
    });
    await UserAuthService.logout();
    expect(userData).toBe('');
    expect(await AppStorage.getItem('pushToken:lastUploaded:1')).toBeNull();
    expect(UserHabit.getSnapshot()).toEqual(createDefaultUserHabit());
  });

  test('leaves nothing behind if the user signs out while the session is being stored', async () => {
    const user_habit = { ...createDefaultUserHabit(), output_length: 'extra' } as const;
    const signingIn = UserAuthService.applySession(session('1', { user_habit }));
    await UserAuthService.logout({ shouldRedirect: false });
    await signingIn;
    expect(await AppStorage.getItem('authData')).toBeNull();
    expect(UserHabit.getSnapshot()).toEqual(createDefaultUserHabit());
  });

  test("doesn't restore the session if its renewal is answered after the sign-out", async () => {
    await UserAuthService.applySession(session('1'));
    fakeServer(async () => {
      await UserAuthService.logout({ shouldRedirect: false });
      return { data: session('1') };
    });
    await expect(UserAuthService.refresh()).rejects.toMatchObject({ signedOut: true });
    expect(store().isAuthenticated).toBe(false);
  });

  test('follows the session that another browser tab stores or removes', async () => {
    const user_habit = { ...createDefaultUserHabit(), output_length: 'extra' } as const;
    await UserAuthService.applySession(session('1'));
    userData = 'chats of 1';
    await AppStorage.setJson('authData', session('1', {}, 'renewed'));
    await UserAuthService.followOtherTab(false);
    expect([store().authData?.token, userData]).toEqual(['renewed', 'chats of 1']);

    await AppStorage.setJson('authData', session('2', { user_habit }));
    await UserAuthService.followOtherTab(false);
    expect([store().authData?.token, userData]).toEqual(['token-2', '']);
    expect(UserHabit.getSnapshot()).toEqual(user_habit);
    await UserAuthService.followOtherTab(true);
    expect(store().isAuthenticated).toBe(false);
    expect(UserHabit.getSnapshot()).toEqual(createDefaultUserHabit());
  });

  test('a start-up without a session keeps the session that another tab starts in the meantime', async () => {
    fakeServer(async () => {
      await AppStorage.setJson('authData', session('2'));
      await UserAuthService.followOtherTab(false);
      return {};
    });
    await UserAuthService.bootstrap();
    expect(store()).toMatchObject({ isAuthenticated: true, isInitialized: true });
    expect(await AppStorage.getItem('authData')).not.toBeNull();
  });
});

test("signs out even if the redirect fails and the push token can't be deleted", async () => {
  await UserAuthService.applySession(session('1'));
  jest.spyOn(router, 'replace').mockImplementation(() => {
    throw new Error('no navigator');
  });
  jest.spyOn(AppStorage, 'removeItem').mockRejectedValueOnce(new Error('store is busy'));
  await UserAuthService.logout();
  expect(store().isAuthenticated).toBe(false);
  expect(await AppStorage.getItem('authData')).toBeNull();
});

test("on a full device, uses a new session without storing it, and deletes another user's stored session", async () => {
  const fillDevice = () =>
    jest.spyOn(AsyncStorage, 'setItem').mockRejectedValueOnce(new Error('quota exceeded'));
  await UserAuthService.applySession(session('1'));
  fillDevice();
  await UserAuthService.applySession(session('1', {}, 'renewed'));
  expect(await UserAuthService.getToken()).toBe('renewed');
  expect(await AppStorage.getJson('authData')).toMatchObject({ token: 'token-1' });
  fillDevice();
  await UserAuthService.applySession(session('2'));
  expect(await UserAuthService.getToken()).toBe('token-2');
  expect(await AppStorage.getItem('authData')).toBeNull();
});

test('rejects a session without a habit before storing anything', async () => {
  const attempt = UserAuthService.applySession(session('1', { user_habit: undefined }));
  await expect(attempt).rejects.toThrow('登录态缺少 user_habit，无法水合习惯');
  expect(store().isAuthenticated).toBe(false);
  expect(await AppStorage.getItem('authData')).toBeNull();
});

test('updates the session with a newer record of its user, but not of another user', async () => {
  await UserAuthService.applySession(session('1', { nickname: '旧', phone: '138' }));
  const before = store().authData;
  await UserAuthService.syncFromUser({ user_id: '2', nickname: '别人' });
  await UserAuthService.syncFromUser({
    user_id: '1',
    nickname: '旧',
    avatar_url: undefined,
    phone: '139',
  });
  expect(store().authData).toBe(before);

  await UserAuthService.syncFromUser({ user_id: '1', nickname: '新', phone: '139' });
  expect(store().authData?.user).toMatchObject({ nickname: '新', phone: '138' });
  expect(await AppStorage.getJson('authData')).toMatchObject({ user: { nickname: '新' } });
});
