import { AxiosError } from 'axios';
import { connectNotice } from '@/platform/notice';
import '@/platform/session/UserAuthService'; // registers the handler for refused sessions
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { apiClient } from './apiClient';
import { fakeServer } from './fakeServer';
import { useNetworkRetryStore } from './useNetworkRetryStore';

const toast = jest.fn();
connectNotice({ error: toast, success: toast, info: toast, warning: toast });

const BROKEN = { status: 500, error: '维护中' };
const REFUSED = { status: 403, error: '不是好友' };
const NETWORK_TEXT = '平行宇宙的信号不太稳定呢～\n待会儿再试试？';

beforeEach(() => {
  toast.mockClear();
  useGlobalAuthStore.setState({ isInitialized: true });
});

test.each([
  [{ status: 500, success: true, data: 7 }, 7],
  [{ data: 0 }, 0],
  [{}, null],
  // Null rows are removed, and a full page still counts as full.
  [{ data: [null, { id: 1 }] }, [{ id: 1 }]],
  [{ data: { items: null } }, { items: [] }],
  [{ data: { items: {} } }, { items: [] }],
  [{ data: { pageSize: 20 } }, { items: [], pageSize: 20 }],
  [
    { data: { items: [{ id: 1 }, null], pageSize: 2 } },
    { items: [{ id: 1 }], pageSize: 1, nullRows: 1 },
  ],
])('the reply %j succeeds with the data %j', async (reply, data) => {
  fakeServer(() => reply);
  expect(await apiClient.get('/x')).toEqual(data);
  expect(toast).not.toHaveBeenCalled();
});

test("replaces names of deleted accounts and drops names that aren't text", async () => {
  const data = {
    content: '[DELETED|ID=7]是什么意思？',
    nickname: '[DELETED|ID=7]林深',
    liker_nicknames: ['阿禾', '[DELETED|ID=8]小满'],
    creator_nickname: { first: '林' },
  };
  fakeServer(() => ({ body: JSON.stringify({ success: true, data }) }));
  const shown = {
    ...data,
    nickname: 'Deleted User',
    liker_nicknames: ['阿禾', 'Deleted User'],
    creator_nickname: null,
  };
  expect(await apiClient.get('/x')).toEqual(shown);
});

test.each([
  ['an error text', { success: false, error: ' 余额不足 ', errorCode: 'LOW' }, ' 余额不足 ', 'LOW'],
  ['a blank error text', { success: false, error: ' ' }, '请求失败（错误码：200）', undefined],
  [
    'a body that is no envelope',
    { status: 500, body: '<html>' },
    '请求失败（错误码：500）',
    undefined,
  ],
  ['a write during an outage', { status: 503 }, /^服务暂时不可用（错误码：503）/, undefined],
])('%s leads to a toast and an error with the same text', async (_, reply, message, errorCode) => {
  const requests = fakeServer(() => reply);
  const failure = await apiClient.post<void>('/x').catch((error) => error);
  expect(failure).toMatchObject({ name: 'ApiClientError', signedOut: false, errorCode });
  expect(failure.message).toEqual(expect.stringMatching(message));
  expect(toast.mock.calls).toEqual([[failure.message]]);
  expect(requests).toHaveLength(1);
});

test.each([
  ['the server', {}, { success: false, silentError: true }],
  ['the caller', { silentError: true }, { success: false }],
])('%s can suppress the toast, and the call still fails', async (_, options, reply) => {
  fakeServer(() => reply);
  await expect(apiClient.get('/x', options)).rejects.toThrow('请求失败（错误码：200）');
  expect(toast).not.toHaveBeenCalled();
});

test('shows a message when there is no connection', async () => {
  fakeServer(() => {
    throw new AxiosError('Network Error', AxiosError.ERR_NETWORK);
  });
  await expect(apiClient.get('/x')).rejects.toThrow(NETWORK_TEXT);
  expect(toast.mock.calls).toEqual([[NETWORK_TEXT]]);
});

test("sends the session, the client's identity and a body to the configured server", async () => {
  useGlobalAuthStore.getState().setAuth({ token: 'abc', user: { user_id: 1 } });
  const requests = fakeServer(() => ({}));
  await apiClient.post('/x');
  useGlobalAuthStore.getState().setAuth(null);
  await apiClient.get('/x');

  const [write, read] = requests;
  expect(write?.data).toBe('{}');
  expect(write?.headers.toJSON()).toMatchObject({
    Authorization: 'Bearer abc',
    'Content-Type': 'application/json',
    'x-analytics-anonymous-id': expect.stringMatching(/^anon_/),
    'x-client-platform': 'android',
  });
  expect(write?.baseURL).toBe('http://10.0.2.2:9000/api');
  expect(read?.headers.toJSON()).not.toHaveProperty('Authorization');
});

const signIn = (token: string, user_id: string | number = 1) =>
  useGlobalAuthStore.getState().setAuth({ token, user: { user_id } });
const signOut = () => useGlobalAuthStore.getState().setAuth(null);

describe('accepts a response only if the caller is still signed in or was a guest', () => {
  test.each<[string, () => void, () => void, object, boolean]>([
    ['another user has signed in', () => signIn('a'), () => signIn('b', 2), {}, false],
    ['no user is signed in', () => signIn('a'), signOut, {}, false],
    ['another user gets a failure', () => signIn('a'), () => signIn('b', 2), BROKEN, false],
    ['another user gets a refusal', () => signIn('a'), () => signIn('b', 2), REFUSED, false],
    ['the user has a new token', () => signIn('a'), () => signIn('new', '1'), {}, true],
    ['a guest has signed in', signOut, () => signIn('b', 2), {}, true],
  ])('when %s', async (_, prepareSession, changeSession, reply, isAccepted) => {
    prepareSession();
    fakeServer(() => {
      changeSession();
      return { data: 'news', ...reply };
    });
    const signedOutError = expect.objectContaining({ signedOut: true });
    const response = await apiClient.get('/x').catch((error) => error);
    expect(response).toEqual(isAccepted ? 'news' : signedOutError);
    expect(toast).not.toHaveBeenCalled();
    const { authData } = useGlobalAuthStore.getState();
    changeSession();
    expect(authData).toEqual(useGlobalAuthStore.getState().authData); // unchanged by the response
  });
});

test('drops a call if another user signs in before it is sent', async () => {
  signIn('a');
  const requests = fakeServer(() => ({}));
  const call = apiClient.post('/x');
  signIn('b', 2);
  await expect(call).rejects.toMatchObject({ signedOut: true });
  expect(requests).toEqual([]);
});

describe('when the server refuses the session', () => {
  test.each([
    { status: 401, error: '登录已失效' },
    { status: 401, body: '<html>' },
  ])('signs the user out without a message and rejects the call (%j)', async (reply) => {
    signIn('current');
    fakeServer(() => reply);
    await expect(apiClient.post('/posts/delete')).rejects.toMatchObject({ signedOut: true });
    expect(useGlobalAuthStore.getState().isAuthenticated).toBe(false);
    expect(toast).not.toHaveBeenCalled();
  });

  test('keeps the session if the request was sent with an older one', async () => {
    signIn('old');
    fakeServer(() => {
      signIn('current');
      return { status: 403 };
    });
    await expect(apiClient.get('/x')).rejects.toMatchObject({ signedOut: true });
    expect(useGlobalAuthStore.getState().authData?.token).toBe('current');
  });

  test('keeps the session if a firewall rejects the request', async () => {
    signIn('current');
    fakeServer(() => ({ status: 403, body: '<html>' }));
    await expect(apiClient.get('/x')).rejects.toMatchObject({ signedOut: false });
    expect(useGlobalAuthStore.getState().isAuthenticated).toBe(true);
  });
});

describe('during an outage', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test('retries a read until it succeeds, and shows the banner in the meantime', async () => {
    let outage = true;
    const requests = fakeServer(() => (outage ? { status: 503 } : { data: 'back' }));
    const call = apiClient.get('/x');
    await jest.advanceTimersByTimeAsync(3999);
    expect(useNetworkRetryStore.getState().indicatorVisible).toBe(false);
    await jest.advanceTimersByTimeAsync(3001);
    expect(useNetworkRetryStore.getState().indicatorVisible).toBe(true);
    outage = false;
    await jest.advanceTimersByTimeAsync(10_000);
    expect(await call).toBe('back');
    expect(requests).toHaveLength(4);
    expect(useNetworkRetryStore.getState()).toMatchObject({
      activeRetryCount: 0,
      indicatorVisible: false,
    });
    expect(toast).not.toHaveBeenCalled();
  });

  test.each<[string, () => void, () => void, (string | undefined)[]]>([
    ["but never in the next user's name", () => signIn('a'), () => signIn('b', 2), ['Bearer a']],
    ['with a new token', () => signIn('a'), () => signIn('new'), ['Bearer a', 'Bearer new']],
    ['without a token if a guest made it', signOut, () => signIn('b', 2), [undefined, undefined]],
  ])('retries a read %s', async (_, prepareSession, changeSession, tokens) => {
    prepareSession();
    const sent: unknown[] = [];
    fakeServer(({ headers }) => {
      sent.push(headers.toJSON().Authorization);
      return sent.length === 1 ? { status: 503 } : { data: 'back' };
    });
    const call = apiClient.get('/x').catch(() => {});
    await jest.advanceTimersByTimeAsync(1000);
    changeSession();
    await jest.advanceTimersByTimeAsync(30_000);
    await call;
    expect(sent).toEqual(tokens);
    expect(toast).not.toHaveBeenCalled();
  });

  test('gives up on a read after 30 seconds with one toast', async () => {
    const requests = fakeServer(() => ({ status: 503 }));
    const call = apiClient.get<void>('/x').catch((error) => error);
    await jest.advanceTimersByTimeAsync(30_000);
    expect((await call).message).toMatch('错误码：503');
    expect(requests).toHaveLength(5);
    expect(toast).toHaveBeenCalledTimes(1);
  });
});
