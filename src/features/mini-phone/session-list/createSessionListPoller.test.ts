import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { fakeServer } from '@/platform/server/fakeServer';
import type { ChatSessionListItem } from '@/shared/chat/records';
import { AgentMode, ChatSessionMode } from '@/shared/chat/sessions';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { createSessionListPoller } from './createSessionListPoller';

const story: ChatSessionListItem = {
  sessionId: 's',
  toUserId: 'u',
  nickname: '月亮邮局',
  avatar_url: null,
  lastTime: 1,
  unreadCount: 0,
  sessionMode: ChatSessionMode.Skit,
};

const setLoading = jest.fn();
const open = () =>
  createSessionListPoller({ agentMode: AgentMode.Skit, onSuccess: jest.fn(), setLoading });
const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
const listedIds = () => useChatListStore.getState().sessions.map((row) => row.sessionId);

/** Counts the requests for the session list. `response` returns its current rows. */
function serveList(response: () => ChatSessionListItem[] | Promise<ChatSessionListItem[]>) {
  const requested = { times: 0 };
  fakeServer(async ({ url }) => {
    if (url !== '/chat/getSessionList') return { data: {} };
    requested.times += 1;
    return { data: { items: await response(), pageSize: 20 } };
  });
  return requested;
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'debug').mockReturnValue();
  useChatListStore.getState().reset();
});

test('polls while the list is in front, and immediately on return', async () => {
  const requested = serveList(() => [story]);
  const poller = open();
  poller.start();
  await pass(14);
  expect(requested.times).toBe(1);
  await pass(2);
  expect(requested.times).toBe(2);

  poller.stop();
  await pass(60);
  expect(requested.times).toBe(2);
  poller.start();
  poller.renew();
  await pass(1);
  expect(requested.times).toBe(3);
});

test('ignores responses and stops polling once the list is no longer in front', async () => {
  const late = new PromiseDefer<ChatSessionListItem[]>();
  const requested = serveList(() => late.promise);
  const poller = open();
  poller.start();
  await pass(1);
  poller.stop();
  late.resolve([story]);
  await pass(60);
  expect([listedIds(), requested.times]).toEqual([[], 1]);
});

test('ignores the response to an outdated request', async () => {
  const answers = [
    new PromiseDefer<ChatSessionListItem[]>(),
    new PromiseDefer<ChatSessionListItem[]>(),
  ];
  const requested = serveList(() => answers[requested.times - 1]?.promise ?? []);
  const poller = open();
  poller.start();
  await pass(1);
  poller.refresh();
  await pass(1);
  answers[1]?.resolve([story]);
  await pass(1);
  answers[0]?.resolve([]);
  await pass(1);
  expect(listedIds()).toEqual(['s']);
  await pass(13);
  expect(requested.times).toBe(3);
});

test('a failure ends the loading state, and the next poll retries', async () => {
  let isDown = true;
  const requested = serveList(() => (isDown ? Promise.reject(new Error('断线')) : [story]));
  const poller = open();
  poller.start();
  await pass(1);
  expect(setLoading).toHaveBeenLastCalledWith(false);
  isDown = false;
  await pass(15);
  expect([listedIds(), requested.times]).toEqual([['s'], 2]);
});

test('refreshes all loaded pages once when the list comes back to the front', async () => {
  const requested = { times: 0 };
  let stories = [60, 50, 40, 30, 20, 10].map((lastTime) => ({
    ...story,
    sessionId: String(lastTime),
    lastTime,
  }));
  fakeServer(({ url, params }) => {
    if (url !== '/chat/getSessionList') return { data: {} };
    requested.times += 1;
    const rest = stories.filter(({ lastTime }) => lastTime < Number(params.cursor ?? 99));
    return { data: { items: rest.slice(0, 2), pageSize: 2 } };
  });
  useChatListStore.getState().setSessions(stories.slice(0, 5));
  stories = stories.filter(({ sessionId }) => sessionId !== '30');
  const poller = open();
  poller.start();
  await pass(1);
  expect(listedIds()).toEqual(['60', '50', '40', '20']);
  expect(requested.times).toBe(2);
  await pass(15);
  expect(requested.times).toBe(3);
});
