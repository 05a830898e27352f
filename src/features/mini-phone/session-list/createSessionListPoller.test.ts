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
const heldIds = () => useChatListStore.getState().sessions.map((row) => row.sessionId);

/** Counts the requests for the session list. `answer` returns its current rows. */
function serveList(answer: () => ChatSessionListItem[] | Promise<ChatSessionListItem[]>) {
  const asked = { times: 0 };
  fakeServer(async ({ url }) => {
    if (url !== '/chat/getSessionList') return { data: {} };
    asked.times += 1;
    return { data: { items: await answer(), pageSize: 20 } };
  });
  return asked;
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'debug').mockReturnValue();
  useChatListStore.getState().reset();
});

test('polls while the list is in front, and immediately on return', async () => {
  const asked = serveList(() => [story]);
  const poller = open();
  poller.start();
  await pass(14);
  expect(asked.times).toBe(1);
  await pass(2);
  expect(asked.times).toBe(2);

  poller.stop();
  await pass(60);
  expect(asked.times).toBe(2);
  poller.start();
  poller.renew();
  await pass(1);
  expect(asked.times).toBe(3);
});

test('ignores responses and stops polling once the list has left the front', async () => {
  const late = new PromiseDefer<ChatSessionListItem[]>();
  const asked = serveList(() => late.promise);
  const poller = open();
  poller.start();
  await pass(1);
  poller.stop();
  late.resolve([story]);
  await pass(60);
  expect([heldIds(), asked.times]).toEqual([[], 1]);
});

test('ignores the response to an outdated request', async () => {
  const answers = [
    new PromiseDefer<ChatSessionListItem[]>(),
    new PromiseDefer<ChatSessionListItem[]>(),
  ];
  const asked = serveList(() => answers[asked.times - 1]?.promise ?? []);
  const poller = open();
  poller.start();
  await pass(1);
  poller.refresh();
  await pass(1);
  answers[1]?.resolve([story]);
  await pass(1);
  answers[0]?.resolve([]);
  await pass(1);
  expect(heldIds()).toEqual(['s']);
  await pass(13);
  expect(asked.times).toBe(3);
});

test('a failure ends the loading state, and the next poll retries', async () => {
  let isDown = true;
  const asked = serveList(() => (isDown ? Promise.reject(new Error('断线')) : [story]));
  const poller = open();
  poller.start();
  await pass(1);
  expect(setLoading).toHaveBeenLastCalledWith(false);
  isDown = false;
  await pass(15);
  expect([heldIds(), asked.times]).toEqual([['s'], 2]);
});

test('refreshes all loaded pages once when the list comes back to the front', async () => {
  const asked = { times: 0 };
  let stories = [60, 50, 40, 30, 20, 10].map((lastTime) => ({
    ...story,
    sessionId: String(lastTime),
    lastTime,
  }));
  fakeServer(({ url, params }) => {
    if (url !== '/chat/getSessionList') return { data: {} };
    asked.times += 1;
    const rest = stories.filter(({ lastTime }) => lastTime < Number(params.cursor ?? 99));
    return { data: { items: rest.slice(0, 2), pageSize: 2 } };
  });
  useChatListStore.getState().setSessions(stories.slice(0, 5));
  stories = stories.filter(({ sessionId }) => sessionId !== '30');
  const poller = open();
  poller.start();
  await pass(1);
  expect(heldIds()).toEqual(['60', '50', '40', '20']);
  expect(asked.times).toBe(2);
  await pass(15);
  expect(asked.times).toBe(3);
});
