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
const passSeconds = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
const listedIds = () => useChatListStore.getState().sessions.map((row) => row.sessionId);

/** Counts the requests for the session list. `getRows` returns its current rows. */
function serveList(getRows: () => ChatSessionListItem[] | Promise<ChatSessionListItem[]>) {
  const requests = { count: 0 };
  fakeServer(async ({ url }) => {
    if (url !== '/chat/getSessionList') return { data: {} };
    requests.count += 1;
    return { data: { items: await getRows(), pageSize: 20 } };
  });
  return requests;
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'debug').mockReturnValue();
  useChatListStore.getState().reset();
});

test('polls while the list is in front, and immediately on return', async () => {
  const requests = serveList(() => [story]);
  const poller = open();
  poller.start();
  await passSeconds(14);
  expect(requests.count).toBe(1);
  await passSeconds(2);
  expect(requests.count).toBe(2);

  poller.stop();
  await passSeconds(60);
  expect(requests.count).toBe(2);
  poller.start();
  poller.renew();
  await passSeconds(1);
  expect(requests.count).toBe(3);
});

test("clears the unread count of a story's chat, even if the server has numbers for ids", async () => {
  const ids = { sessionId: 1, toUserId: 2, boundMinichatSessionId: 3 } as object;
  serveList(() => [{ ...story, ...ids, boundMinichatUnreadCount: 5 }]);
  open().start();
  await passSeconds(1);
  useChatListStore.getState().clearSessionUnread('3');
  expect(useChatListStore.getState().sessions).toMatchObject([{ boundMinichatUnreadCount: 0 }]);
});

test('ignores responses and stops polling once the list is no longer in front', async () => {
  const late = new PromiseDefer<ChatSessionListItem[]>();
  const requests = serveList(() => late.promise);
  const poller = open();
  poller.start();
  await passSeconds(1);
  poller.stop();
  late.resolve([story]);
  await passSeconds(60);
  expect([listedIds(), requests.count]).toEqual([[], 1]);
});

test('ignores the response to an outdated request', async () => {
  const answers = [
    new PromiseDefer<ChatSessionListItem[]>(),
    new PromiseDefer<ChatSessionListItem[]>(),
  ];
  const requests = serveList(() => answers[requests.count - 1]?.promise ?? []);
  const poller = open();
  poller.start();
  await passSeconds(1);
  poller.refresh();
  await passSeconds(1);
  answers[1]?.resolve([story]);
  await passSeconds(1);
  answers[0]?.resolve([]);
  await passSeconds(1);
  expect(listedIds()).toEqual(['s']);
  await passSeconds(13);
  expect(requests.count).toBe(3);
});

test('reloads the list at once if a session was deleted while it was loading', async () => {
  const stale = new PromiseDefer<ChatSessionListItem[]>();
  const requests = serveList(() => (requests.count === 1 ? stale.promise : []));
  useChatListStore.getState().setSessions([story]);
  open().start();
  await passSeconds(1);
  useChatListStore.getState().removeSession({ sessionId: 's' });
  stale.resolve([story]);
  await passSeconds(1);
  expect([listedIds(), requests.count]).toEqual([[], 2]);
});

test('a failure ends the loading state, and the next poll retries', async () => {
  let isDown = true;
  const requests = serveList(() => (isDown ? Promise.reject(new Error('断线')) : [story]));
  const poller = open();
  poller.start();
  await passSeconds(1);
  expect(setLoading).toHaveBeenLastCalledWith(false);
  isDown = false;
  await passSeconds(15);
  expect([listedIds(), requests.count]).toEqual([['s'], 2]);
});

test('refreshes all loaded pages once when the list comes back to the front', async () => {
  const requests = { count: 0 };
  let stories = [60, 50, 40, 30, 20, 10].map((lastTime) => ({
    ...story,
    sessionId: String(lastTime),
    lastTime,
  }));
  fakeServer(({ url, params }) => {
    if (url !== '/chat/getSessionList') return { data: {} };
    requests.count += 1;
    const rest = stories.filter(({ lastTime }) => lastTime < Number(params.cursor ?? 99));
    return { data: { items: rest.slice(0, 2), pageSize: 2 } };
  });
  useChatListStore.getState().setSessions(stories.slice(0, 5));
  stories = stories.filter(({ sessionId }) => sessionId !== '30');
  const poller = open();
  poller.start();
  await passSeconds(1);
  expect(listedIds()).toEqual(['60', '50', '40', '20']);
  expect(requests.count).toBe(2);
  await passSeconds(15);
  expect(requests.count).toBe(3);
});
