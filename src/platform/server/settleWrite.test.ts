import { AxiosError } from 'axios';
import * as crashReporting from '@/platform/crash/crashReporting';
import { connectNotice } from '@/platform/notice';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { sleep } from '@/shared/util/timing';
import { apiClient } from './apiClient';
import { fakeServer } from './fakeServer';
import { findNewEntry } from './findNewEntry';
import type { ApiCallOptions } from './httpClient';
import { isListed } from './isListed';
import { useNetworkRetryStore } from './useNetworkRetryStore';

type Entry = { id: number; text: string };

/**
 * How the server treats a write. With `lateMs`, the response is lost, and the write takes effect
 * after that time.
 */
type ServerBehavior =
  | 'fine'
  | 'refuses'
  | 'never gets it'
  | 'breaks'
  | 'writes and breaks'
  | 'writes and times out'
  | 'breaks and writes'
  | 'returns no entry'
  | 'returns no entry and writes'
  | 'unsent'
  | { answeredAfterMs: number }
  | { lateMs: number; thenDeadMs?: number };

const LOST = { status: 504, error: '服务暂时不可用' };
const NEVER = { lateMs: Number.POSITIVE_INFINITY };
const HANGS = { answeredAfterMs: 3_600_000 };
const UNCLEAR = expect.stringContaining('还不能确定');
const OUT_OF_SERVICE = expect.stringContaining('服务暂时不可用');

let toasts: string[] = [];
const show = (text: string) => void toasts.push(text);
const withdraw = (text: string) => {
  toasts = toasts.filter((other) => other !== text);
};
connectNotice({ error: show, success: show, info: show, warning: show, withdraw });
const captureException = jest.spyOn(crashReporting, 'captureException').mockImplementation();

let entries: Entry[];
let behaviors: ServerBehavior[];
let deadUntil: number;
let user = 0;

beforeEach(() => {
  jest.useFakeTimers();
  user += 1;
  useGlobalAuthStore.getState().setAuth({ token: `${user}`, user: { user_id: user } });
  toasts = [];
  entries = [{ id: 1, text: '早安' }];
  behaviors = [];
  deadUntil = 0;
  captureException.mockClear();
  fakeServer(async (request) => {
    if (Date.now() < deadUntil) return LOST;
    if (request.method === 'get') return { data: [...entries] };
    const behavior = behaviors.shift() ?? 'fine';
    if (behavior === 'unsent') {
      throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, request);
    }
    request.onUploadProgress?.({ loaded: 1, bytes: 1, lengthComputable: true });
    if (behavior === 'refuses') return { success: false, error: '内容太短' };
    if (behavior === 'never gets it') return { status: 413, body: '<html>' };
    const write = () => {
      const entry = { id: entries.length + 1, text: JSON.parse(request.data).text };
      entries.push(entry);
      return entry;
    };
    if (behavior === 'fine') return { data: write() };
    if (behavior === 'writes and breaks') write();
    if (behavior === 'writes and times out') {
      write();
      return { status: 408, body: '<html>' };
    }
    if (behavior === 'breaks and writes') setTimeout(write, 2000);
    if (behavior === 'returns no entry') {
      write();
      return { data: {} };
    }
    if (behavior === 'returns no entry and writes') {
      setTimeout(write, 2000);
      return { data: {} };
    }
    if (typeof behavior === 'string') return { status: 500, error: '内容太短' };
    if ('answeredAfterMs' in behavior) {
      const data = write();
      await sleep(behavior.answeredAfterMs);
      return { data };
    }
    deadUntil = Date.now() + (behavior.thenDeadMs ?? 0);
    if (behavior.lateMs === 0) write();
    else if (behavior !== NEVER) setTimeout(write, behavior.lateMs);
    return LOST;
  });
});

/** Sends an entry. Returns its id, or null after a failure, and the seconds until the outcome. */
async function submit(options: ApiCallOptions<Entry> = {}, text = '早安') {
  const start = Date.now();
  let outcome: { id: number | null; seconds: number } | undefined;
  const end = (id: number | null) => {
    outcome = { id, seconds: Math.round((Date.now() - start) / 1000) };
  };
  const { ifLost = findAdded(text) } = options;
  apiClient.post<Entry>('/posts', { text }, { ...options, ifLost }).then(
    ({ id }) => end(id),
    () => end(null),
  );
  while (!outcome) await jest.advanceTimersByTimeAsync(100);
  return outcome;
}

const findAdded = (text: string, earlier?: { knownIds: number[]; sentAt: number }) =>
  findNewEntry({
    ...earlier,
    read: (options) => apiClient.get<Entry[]>('/posts', options),
    idOf: ({ id }) => id,
    find: (newEntries) => newEntries.find((entry) => entry.text === text),
  });

test.each<[ServerBehavior, object, { id: number | null; seconds: number }, unknown[]]>([
  ['fine', {}, { id: 2, seconds: 0 }, []],
  ['refuses', {}, { id: null, seconds: 0 }, ['内容太短']],
  ['never gets it', {}, { id: null, seconds: 0 }, [expect.stringContaining('413')]],
  ['breaks', {}, { id: null, seconds: 0 }, ['内容太短']],
  ['writes and breaks', {}, { id: 2, seconds: 0 }, []],
  ['writes and times out', {}, { id: 2, seconds: 0 }, []],
  ['returns no entry', { requiredField: 'id' }, { id: 2, seconds: 0 }, []],
  [{ lateMs: 0 }, {}, { id: 2, seconds: 0 }, []],
  [{ lateMs: 5000 }, {}, { id: 2, seconds: 7 }, []],
  [{ lateMs: 20_000 }, {}, { id: null, seconds: 8 }, [UNCLEAR]],
  [{ lateMs: 25_000 }, { patience: 'long' }, { id: 2, seconds: 27 }, []],
  [{ lateMs: 55_000 }, { patience: 'longest' }, { id: 2, seconds: 55 }, []],
  [NEVER, { patience: 'long' }, { id: null, seconds: 30 }, [expect.stringContaining('暂时不可用')]],
])(
  'if the server does %j, a write with the options %j ends as %j, and its retry adds no duplicate',
  async (behavior, options, first, expectedToasts) => {
    behaviors = [behavior];
    expect(await submit(options)).toEqual(first);
    expect(toasts).toEqual(expectedToasts);
    if (first.id === null) expect(await submit(options)).toMatchObject({ id: 2 });
    expect(entries).toHaveLength(2);
  },
);

test('adds one entry for each tap after a lost write', async () => {
  behaviors = [NEVER];
  expect((await submit({ patience: 'long' })).id).toBeNull();
  for (const id of [2, 3]) expect((await submit({ patience: 'long' })).id).toBe(id);
  expect(entries).toHaveLength(3);
});

test('waits for a write of an earlier run of the app instead of sending it again', async () => {
  setTimeout(() => entries.push({ id: 2, text: '早安' }), 10_000);
  const ifLost = findAdded('早安', { knownIds: [1], sentAt: Date.now() - 5000 });
  expect(await submit({ ifLost, patience: 'long' })).toEqual({ id: 2, seconds: 11 });
  expect(entries).toHaveLength(2);
});

test("waits no longer than usual if the device's clock has been set back", async () => {
  const ifLost = findAdded('早安', { knownIds: [1], sentAt: Date.now() + 3_600_000 });
  expect(await submit({ ifLost, patience: 'long' })).toEqual({ id: 2, seconds: 30 });
});

test('returns the same entry for a second tap while the first write is in progress', async () => {
  behaviors = [{ lateMs: 20_000 }];
  const outcomes = [submit({ patience: 'long' })];
  await jest.advanceTimersByTimeAsync(10);
  outcomes.push(submit({ patience: 'long' }));
  expect((await Promise.all(outcomes)).map(({ id }) => id)).toEqual([2, 2]);
  expect(entries).toHaveLength(2);
});

test('finds a write that was answered after a sign-out, once the same user has signed in again', async () => {
  const { authData, setAuth, setInitialized } = useGlobalAuthStore.getState();
  setInitialized(true);
  behaviors = [{ answeredAfterMs: 5000 }];
  const first = submit();
  setTimeout(() => setAuth(null), 1000);
  expect((await first).id).toBeNull();
  setAuth(authData);
  expect(await submit()).toEqual({ id: 2, seconds: 0 });
  expect(entries).toHaveLength(2);
  expect(toasts).toEqual([]);
});

test('immediately reports a write that never left the device, and sends the next one without delay', async () => {
  await submit({}, '你好');
  behaviors = ['unsent'];
  expect(await submit()).toEqual({ id: null, seconds: 0 });
  expect(toasts).toEqual([expect.stringContaining('信号不太稳定')]);
  expect(await submit()).toEqual({ id: 3, seconds: 0 });
});

test('reports an unclear outcome if the connection dies, and checks before the next attempt', async () => {
  behaviors = [{ lateMs: 0, thenDeadMs: 40_000 }];
  expect(await submit({ patience: 'long' })).toEqual({ id: null, seconds: 30 });
  expect(toasts).toEqual([UNCLEAR]);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await submit({ patience: 'long' })).toEqual({ id: 2, seconds: 0 });
  expect(entries).toHaveLength(2);
});

test('reports a bug in the check and leaves the outcome unclear', async () => {
  behaviors = [{ lateMs: 0 }];
  const fault = new TypeError('undefined is no function');
  const ifLost = { ...findAdded('早安'), check: () => Promise.reject(fault) };
  expect((await submit({ ifLost })).id).toBeNull();
  expect(captureException).toHaveBeenCalledWith(fault);
  expect(toasts).toEqual([UNCLEAR]);
  expect((await submit()).id).toBe(2);
  expect(entries).toHaveLength(2);
});

test.each<ServerBehavior>(['breaks and writes', 'returns no entry and writes'])(
  "doesn't resend a write that takes effect after the response (the server %s)",
  async (behavior) => {
    behaviors = [behavior];
    expect((await submit({ requiredField: 'id' })).id ?? null).toBeNull();
    await jest.advanceTimersByTimeAsync(3000);
    expect((await submit({ requiredField: 'id' })).id).toBe(2);
    expect(entries).toHaveLength(2);
  },
);

test('resends a write that failed a while ago, even if the same text has been added since', async () => {
  behaviors = ['breaks'];
  expect((await submit()).id).toBeNull();
  entries.push({ id: 2, text: '早安' });
  await jest.advanceTimersByTimeAsync(40_000);
  expect((await submit()).id).toBe(3);
});

test('after an unclear outcome, reloads the record once the write can no longer take effect', async () => {
  behaviors = [{ lateMs: 20_000 }];
  const refreshLater = jest.fn(async () => entries.length);
  expect((await submit({ refreshLater })).id).toBeNull();
  expect(refreshLater).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(30_000);
  expect(refreshLater).toHaveBeenCalledTimes(1);
  expect(await refreshLater.mock.results[0]?.value).toBe(2);
});

test.each([
  ['answers', true, true, []],
  ['loses the response', true, true, []],
  ['loses the request', true, false, [UNCLEAR]],
  ['refuses', true, false, ['现在不能删除']],
  ['refuses', false, true, []],
  ['refuses silently', true, false, []],
])(
  'reports the right outcome of a deletion if the server %s (row exists: %s)',
  async (behavior, rowExists, isDone, expectedToasts) => {
    let rows = [1, 2, 3, 4].map((id) => ({ id }));
    if (!rowExists) rows.pop();
    fakeServer(({ method, params }) => {
      if (method === 'get') {
        const start = rows.findIndex(({ id }) => id === params.after) + 1;
        return { data: { items: rows.slice(start, start + 2), pageSize: 2 } };
      }
      const refusal = { success: false, error: '现在不能删除' };
      if (behavior === 'refuses') return refusal;
      if (behavior === 'refuses silently') return { ...refusal, silentError: true };
      if (behavior === 'loses the request') return LOST;
      rows = rows.filter(({ id }) => id !== 4);
      return behavior === 'answers' ? { data: true } : LOST;
    });
    const isDeleted = async () =>
      !(await isListed<{ id: number }>(
        ({ id }) => id === 4,
        (last) => apiClient.get('/rows', { params: { after: last?.id } }),
      ));
    const deleted = apiClient.post<boolean>('/rows/delete', {}, { isDone: isDeleted });
    const outcome = deleted.catch(() => false);
    await jest.advanceTimersByTimeAsync(60_000);
    expect(await outcome).toBe(isDone);
    expect(rows).toHaveLength(isDone ? 3 : 4);
    expect(toasts).toEqual(expectedToasts);
  },
);

test.each([0, 3_600_000])(
  "a retry checks only once if the write can't happen twice (takes effect after %d ms)",
  async (lateMs) => {
    behaviors = [{ lateMs, thenDeadMs: 10_000 }];
    const isDone = async (options: object) => (await apiClient.get<Entry[]>('/posts', options))[1];
    expect(await submit({ isDone })).toMatchObject({ id: null });
    expect(toasts).toEqual([UNCLEAR]);
    deadUntil = 0;
    expect(await submit({ isDone })).toEqual({ id: 2, seconds: 0 });
    expect(entries).toHaveLength(2);
    expect(toasts).toEqual([]); // the retry hides the message of the failed attempt
  },
);

test('shows no network banner while a file is uploading', async () => {
  behaviors = [{ answeredAfterMs: 20_000 }];
  const posted = apiClient.post('/posts', new FormData(), { ifLost: async () => null });
  await jest.advanceTimersByTimeAsync(10_000);
  expect(useNetworkRetryStore.getState().indicatorVisible).toBe(false);
  await jest.advanceTimersByTimeAsync(10_000);
  await posted;
});

describe('a write that sets a value as a whole', () => {
  const rename = (text: string) =>
    apiClient.post<Entry>('/name', { text }, { ifLost: 'sendAgain' });

  test.each<[string, ServerBehavior[], number, unknown[]]>([
    ['is resent until it is answered', [{ lateMs: 0 }, NEVER], 1, []],
    ['is resent if it hangs', [HANGS], 10, []],
    ['waits for a slow server', Array(2).fill({ answeredAfterMs: 12_000 }), 12, []],
    ['fails at once if the server refuses it', ['refuses'], 0, ['内容太短']],
    ['fails at once after an internal server error', ['breaks'], 0, ['内容太短']],
    ["fails with the server's reason after 8 seconds", Array(9).fill(NEVER), 8, [OUT_OF_SERVICE]],
    ['has an unclear outcome if every attempt hangs', Array(9).fill(HANGS), 20, [UNCLEAR]],
  ])('%s', async (_, planned, seconds, expectedToasts) => {
    behaviors = planned;
    const start = Date.now();
    const countSeconds = () => Math.round((Date.now() - start) / 1000);
    const duration = rename('小满').then(countSeconds, countSeconds);
    await jest.advanceTimersByTimeAsync(60_000);
    expect(await duration).toBe(seconds);
    expect(toasts).toEqual(expectedToasts);
  });

  test.each([
    ['is slow', 13_000, [12_000, 12_000]],
    ['hangs', 13_000, [HANGS.answeredAfterMs, 0]],
    ['hangs, even if two newer ones wait', 1000, [HANGS.answeredAfterMs, 12_000, 0]],
  ])('never arrives after a newer one if its connection %s', async (_, pauseMs, delaysMs) => {
    const names: string[] = [];
    fakeServer(async ({ data, signal }) => {
      await sleep(delaysMs.shift());
      if (!signal?.aborted) names.push(JSON.parse(data).text);
      return {};
    });
    const writes = [];
    for (const name of ['阿禾', '小满', '阿穗'].slice(-delaysMs.length)) {
      writes.push(rename(name).catch(() => 'over'));
      await jest.advanceTimersByTimeAsync(pauseMs);
    }
    await jest.advanceTimersByTimeAsync(2 * HANGS.answeredAfterMs);
    expect(await writes.at(-1)).toBeNull();
    expect(names.at(-1)).toBe('阿穗');
  });

  test("isn't sent again once there is a newer write, and shows no message then", async () => {
    behaviors = Array(9).fill(NEVER);
    const first = rename('小满').catch(() => 'over');
    await jest.advanceTimersByTimeAsync(1500);
    behaviors = [];
    const second = rename('阿禾');
    await jest.advanceTimersByTimeAsync(5000);
    expect(await Promise.all([first, second])).toEqual(['over', expect.anything()]);
    expect(entries.map(({ text }) => text)).toEqual(['早安', '阿禾']);
    expect(toasts).toEqual([]);
  });
});
