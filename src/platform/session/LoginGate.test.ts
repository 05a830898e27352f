import { router } from 'expo-router';
import { connectNotice } from '@/platform/notice';
import { LoginGate, LoginGateEntry } from './LoginGate';
import { buildReturnHref, hrefToPathname, resolveLoginRoutePolicy } from './loginRoutePolicy';
import { useGlobalAuthStore } from './useGlobalAuthStore';
import { runUserScopedResets } from './userScopedStores';

const toast = jest.fn();
connectNotice({ error: toast, success: toast, info: toast, warning: toast });

const visited: unknown[][] = [];

beforeEach(() => {
  useGlobalAuthStore.getState().setAuth(null);
  for (const method of ['replace', 'navigate', 'dismissTo'] as const) {
    jest.spyOn(router, method).mockImplementation((...[href]) => void visited.push([method, href]));
  }
  jest.spyOn(router, 'back').mockImplementation(() => void visited.push(['back']));
  jest.spyOn(router, 'canGoBack').mockReturnValue(true);
  jest.spyOn(router, 'canDismiss').mockReturnValue(false);
  LoginGate.cancel();
  LoginGate.syncCurrentHref('/work-overview?id=7');
  toast.mockClear();
  visited.length = 0;
});

const signIn = () => useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: 1 } });

test.each([
  ['/mini-phone/apps/minichat/chat', 'require_login'],
  ['/(tabs)/messages', 'require_login'],
  ['/confess', 'require_login'],
  ['/confession-detail', 'guest'],
  ['/mini-phone', 'guest'],
  ['/(regist)/birthday', 'auth_flow'],
  ['/set-password', 'auth_flow'],
])('the policy of %s is %s', (path, policy) => {
  expect(resolveLoginRoutePolicy(path)).toBe(policy);
});

test("extracts an address's path, and keeps one value per parameter", () => {
  expect(hrefToPathname('/skit?id=1#end')).toBe('/skit');
  expect(buildReturnHref('/skit', { id: ['a', 'b'], empty: '', none: undefined })).toEqual({
    pathname: '/skit',
    params: { id: 'a' },
  });
  expect(buildReturnHref('/skit', { empty: '' })).toBe('/skit');
});

test('runs the action at once for a signed-in user', () => {
  signIn();
  const like = jest.fn();
  expect(LoginGate.ensure({ entry: LoginGateEntry.ToggleLike, onSuccess: like })).toBe(true);
  expect(like).toHaveBeenCalled();
  expect(toast).not.toHaveBeenCalled();
});

test('returns to the page after the sign-in and runs only the last action there', async () => {
  const [first, second] = [jest.fn(), jest.fn()];
  LoginGate.ensure({ entry: LoginGateEntry.ToggleLike, onSuccess: first });
  expect(LoginGate.ensure({ entry: LoginGateEntry.AddFriend, onSuccess: second })).toBe(false);
  expect(toast).toHaveBeenCalledWith('您需要登录后才能继续');
  LoginGate.syncCurrentHref('/phone-login');
  LoginGate.complete();
  LoginGate.syncCurrentHref('/phone-login');
  await Promise.resolve();
  expect(second).not.toHaveBeenCalled(); // waits until the page is open
  LoginGate.syncCurrentHref('/work-overview?id=7');
  await Promise.resolve();
  expect(first).not.toHaveBeenCalled();
  expect(second).toHaveBeenCalledTimes(1);
  expect(visited).toEqual([
    ['navigate', '/phone-login'],
    ['navigate', '/phone-login'],
    ['dismissTo', '/phone-login'],
    ['dismissTo', '/work-overview?id=7'],
  ]);
  expect(() => LoginGate.complete()).toThrow('无挂起票据');
});

test('a second guarded page keeps the pending ticket, and cancelling the sign-in opens the home page', () => {
  const guard = { entry: LoginGateEntry.RouteGuard, onSuccess: '/notifications' } as const;
  LoginGate.ensure(guard);
  LoginGate.ensure({ ...guard, onSuccess: '/confess' });
  expect(toast).toHaveBeenCalledTimes(1);
  LoginGate.cancel();
  expect(visited).toEqual([
    ['replace', '/phone-login'],
    ['replace', '/phone-login'],
    ['dismissTo', '/(tabs)/discovery'],
  ]);
});

test('drops a pending action if the user leaves the sign-in pages without signing in', () => {
  LoginGate.ensure({ entry: LoginGateEntry.WorkComment, onSuccess: jest.fn() });
  for (const page of ['/phone-login', '/login'] as const) LoginGate.syncCurrentHref(page);
  expect(LoginGate.hasTicket()).toBe(true);
  LoginGate.syncCurrentHref('/work-overview?id=7');
  expect(LoginGate.hasTicket()).toBe(false);
});

test.each([
  ['for a user who has opened another page', () => LoginGate.syncCurrentHref('/mini-phone')],
  ['for the next user', runUserScopedResets],
])("a pending action doesn't run %s", async (_, interfere) => {
  const onSuccess = jest.fn();
  LoginGate.ensure({ entry: LoginGateEntry.AddFriend, onSuccess });
  LoginGate.syncCurrentHref('/phone-login');
  runUserScopedResets(); // happens at every sign-in
  signIn();
  LoginGate.complete();
  interfere();
  LoginGate.syncCurrentHref('/work-overview?id=7');
  await Promise.resolve();
  expect(onSuccess).not.toHaveBeenCalled();
});

const CHAT = { pathname: '/skit', params: { sessionId: 's' } } as const;

test.each([
  ['whose session expired in a chat returns to the chat', true, 1, CHAT],
  ["who signs in on another user's chat is sent to the home page", true, 2, '/(tabs)/discovery'],
  ['who opened a chat as a guest returns to the chat', false, 2, CHAT],
])('a user %s', (_, hadSession, user_id, goal) => {
  signIn();
  if (!hadSession) useGlobalAuthStore.getState().setAuth(null);
  LoginGate.syncCurrentHref(CHAT);
  useGlobalAuthStore.getState().setAuth(null);
  LoginGate.syncCurrentHref(CHAT);
  LoginGate.ensure({ entry: LoginGateEntry.RouteGuard, onSuccess: CHAT });
  useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id } });
  LoginGate.complete();
  expect(visited.at(-1)?.[1]).toEqual(goal);
});

test('opens a tab at once or after signing in', () => {
  expect(LoginGate.navigateTab('/mini-phone')).toBe(true);
  expect(LoginGate.navigateTab('/(tabs)/user-center')).toBe(false);
  LoginGate.complete();
  expect(visited).toEqual([
    ['navigate', '/mini-phone'],
    ['navigate', '/phone-login'],
    ['dismissTo', '/phone-login'],
    ['dismissTo', '/(tabs)/user-center'],
  ]);
});

test('waits until the user has left the pages that require a sign-in, for 5 seconds at most', async () => {
  jest.useFakeTimers();
  LoginGate.syncCurrentHref('/confess');
  const left = LoginGate.waitUntilLeaveRequireLogin();
  LoginGate.syncCurrentHref('/energy-records');
  LoginGate.syncCurrentHref('/(tabs)/discovery');
  await expect(left).resolves.toBeUndefined();

  LoginGate.syncCurrentHref('/confess');
  const stuck = LoginGate.waitUntilLeaveRequireLogin();
  jest.advanceTimersByTime(5000);
  await expect(stuck).rejects.toThrow('超时仍未离开须登录页');
  jest.useRealTimers();
});
