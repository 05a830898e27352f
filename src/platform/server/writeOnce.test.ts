import { connectNotice } from '@/platform/notice';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { apiClient } from './apiClient';
import { createTurns } from './createTurns';
import { fakeServer } from './fakeServer';
import { writeOnce } from './writeOnce';

type Post = { id: number; text: string };

const toasts: string[] = [];
const show = (text: string) => void toasts.push(text);
connectNotice({ error: show, success: show, info: show, warning: show });

const signIn = (user_id: number) =>
  useGlobalAuthStore.getState().setAuth({ token: `${user_id}`, user: { user_id } });

/** A line that answers a request, refuses it, or loses it or its answer. */
type Line = 'fine' | 'refuses' | 'loses request' | 'loses answer' | 'is down';

const lost = { status: 504 };
let posts: Post[];
let line: Line;
let readsLeft: number;

beforeEach(() => {
  jest.useFakeTimers();
  signIn(1);
  toasts.length = 0;
  posts = [{ id: 1, text: '早安' }];
  line = 'fine';
  readsLeft = Number.POSITIVE_INFINITY;
  fakeServer(({ method, data }) => {
    if (method === 'get') {
      readsLeft -= 1;
      return readsLeft < 0 ? lost : { data: [...posts] };
    }
    if (line === 'refuses') return { success: false, error: '内容太短' };
    if (line === 'loses request') return lost;
    const post = { id: posts.length + 1, ...JSON.parse(data) };
    posts.push(post);
    return line === 'fine' ? { data: post } : lost;
  });
});

const publish = (text: string) => {
  const published = writeOnce<Post, Post>({
    key: text,
    write: (options) => apiClient.post('/posts', { text }, options),
    readEntries: (options) => apiClient.get('/posts', options),
    idOf: ({ id }) => id,
    find: (entries) => entries.find((post) => post.text === text) ?? null,
  }).then(
    ({ id }) => id,
    () => null,
  );
  return jest.advanceTimersByTimeAsync(60_000).then(() => published);
};

test.each<[Line, number | null, string[]]>([
  ['fine', 2, []],
  ['loses answer', 2, []],
  ['loses request', null, [expect.stringContaining('服务暂时不可用')]],
  ['refuses', null, ['内容太短']],
])('a post beside an older one with the same text, on a line that %s', async (now, id, told) => {
  line = now;
  expect(await publish('早安')).toBe(id);
  expect(toasts).toEqual(told);
  line = 'fine';
  if (id === null) expect(await publish('早安')).toBe(2);
  expect(posts).toHaveLength(2);
});

test('what stays unknown is told as unknown, and asked about before it is sent again', async () => {
  line = 'loses answer';
  readsLeft = 1;
  expect(await publish('早安')).toBeNull();
  expect(toasts).toEqual([expect.stringContaining('还不能确定')]);
  expect(await publish('早安')).toBeNull();
  expect(posts).toHaveLength(2);
  readsLeft = 9;
  expect(await publish('早安')).toBe(2);
  line = 'fine';
  expect(await publish('早安')).toBe(3);
});

test('writes to one thing wait for each other, but for no dead line', async () => {
  const inTurn = createTurns<string>({ longestWaitMs: 5000 });
  const order: string[] = [];
  const write = (name: string, ms: number) => () =>
    new Promise<void>((resolve) => {
      order.push(name);
      setTimeout(resolve, ms);
    });
  void inTurn('a', write('first', 1000));
  void inTurn('a', write('second', 60_000));
  void inTurn('a', write('third', 0));
  void inTurn('b', write('other', 0));
  await jest.advanceTimersByTimeAsync(0);
  expect(order).toEqual(['first', 'other']);
  await jest.advanceTimersByTimeAsync(1000);
  expect(order).toEqual(['first', 'other', 'second']);
  await jest.advanceTimersByTimeAsync(5000);
  expect(order).toEqual(['first', 'other', 'second', 'third']);
});
