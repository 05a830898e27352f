import { act, renderHook } from '@testing-library/react-native';
import type { InternalAxiosRequestConfig } from 'axios';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { runUserScopedResets } from '@/platform/session/userScopedStores';
import { type ChatMessageContent, ContentItemType } from '@/shared/chat/message-content';
import type { ServerChatMessage } from '@/shared/chat/message-list';
import { sleep } from '@/shared/util/timing';
import { useDeleteChatMessage } from '../menu/useDeleteChatMessage';
import { createChatActions } from './chatActions';
import { sendMessage } from './sendMessage';
import { setSessionMessages } from './sessionMessages';
import { useRestoreSessionAndPollMessages } from './useRestoreSessionAndPollMessages';

let mockIsFocused = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }));

const text = (value: string) => ({ contents: [{ type: ContentItemType.Text, value }] });

/**
 * A simulated fault. The delays are in milliseconds, before and after the server processes the
 * request.
 */
type Fault = {
  requestDelay?: number;
  responseDelay?: number;
  isRefused?: boolean;
  isResponseLost?: boolean;
};

/** A fake server with a single chat. */
class FakeChat {
  pageSize = 10;
  rows: ServerChatMessage[] = [];
  requests: string[] = [];
  nextFault: (url: string, params?: Record<string, unknown>) => Fault = () => ({});

  store(content: ChatMessageContent, from_user_id = 2, at?: number) {
    const known = this.rows.find((row) => row.content.messageId === content.messageId);
    if (known) return { sessionId: 's', content, createdAt: known.created_at };
    const time = at ?? Math.max(Date.now(), (this.rows.at(-1)?.created_at ?? 0) + 1);
    const messageIdFromDb = Number(this.rows.at(-1)?.messageIdFromDb ?? 0) + 1;
    this.rows.push({ messageIdFromDb, from_user_id, content, created_at: time, updated_at: time });
    return { sessionId: 's', content, createdAt: time };
  }

  say(value: string, at?: number) {
    const content = { messageId: `backend:${value}`, ...text(value) };
    this.store({ ...content, type: 'user-or-agent:message' }, 2, at);
  }

  page({ newMessageCursor, historyCursor = Number.POSITIVE_INFINITY }: Record<string, number>) {
    if (newMessageCursor === undefined) {
      return this.rows.filter((row) => row.created_at < historyCursor).reverse();
    }
    return this.rows
      .filter((row) => row.updated_at > newMessageCursor)
      .sort((a, b) => a.updated_at - b.updated_at);
  }

  async answer({ url = '', params, data }: InternalAxiosRequestConfig) {
    this.requests.push(url);
    const {
      requestDelay = 0,
      responseDelay = 0,
      isRefused,
      isResponseLost,
    } = this.nextFault(url, params);
    if (requestDelay) await sleep(requestDelay);
    if (isRefused) throw new Error('服务器拒绝');
    if (url === '/chat/deleteMessage') {
      this.rows = this.rows.filter((row) => row.messageIdFromDb !== params.messageIdFromDb);
    }
    const response =
      url === '/chat/sendMessage'
        ? this.store(JSON.parse(data).content, 1)
        : {
            items: this.page(params ?? {}).slice(0, this.pageSize),
            intimacy_score: 20,
            relationship: { stage: '朋友', thresholds: { 0: '陌生人', 400: '朋友' } },
          };
    if (responseDelay) await sleep(responseDelay);
    if (isResponseLost) throw new Error('连接中断');
    return { data: response };
  }
}

let chat: FakeChat;

let renderCount = 0;

const openPage = () =>
  renderHook(() => {
    renderCount += 1;
    return useRestoreSessionAndPollMessages({ sessionId: 's', sessionReady: true });
  });
type Page = Awaited<ReturnType<typeof openPage>>['result'];
const texts = (page: Page) =>
  page.current.messages.map(({ content }) =>
    'contents' in content ? content.contents?.[0]?.value : undefined,
  );
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const send = (value: string) =>
  sendMessage({ sessionId: 's', message: text(value) }).catch(() => {});
const remove = async (page: Page, value: string) => {
  const row = page.current.messages[texts(page).indexOf(value)];
  const { setMessages } = page.current;
  const menu = await renderHook(() =>
    useDeleteChatMessage({ sessionId: 's', setMessages, canDeleteAgentMessage: true }),
  );
  await act(async () => {
    const removal = row && menu.result.current.deleteMessage(row);
    await jest.advanceTimersByTimeAsync(2000);
    expect(await removal).toBe(true);
  });
};
const count = (path: string) => chat.requests.filter((url) => url === path).length;

beforeEach(() => {
  jest.useFakeTimers({ now: 1_700_000_000_000 });
  jest.spyOn(console, 'warn').mockReturnValue();
  mockIsFocused = true;
  useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: 1 } });
  setSessionMessages('s', []);
  chat = new FakeChat();
  fakeServer((request) => chat.answer(request));
});
afterEach(() => jest.useRealTimers());

test('lists every message exactly once despite delays, refused requests and lost responses', async () => {
  let seed = 7;
  const chance = () => {
    seed = (seed * 16807) % 2147483647;
    return seed / 2147483647;
  };
  chat.nextFault = () => ({
    requestDelay: chance() < 0.5 ? chance() * 8000 : 0,
    responseDelay: chance() < 0.5 ? chance() * 8000 : 0,
    isRefused: chance() < 0.3,
    isResponseLost: chance() < 0.3,
  });
  chat.say('你好');
  const { result: page } = await openPage();
  await pass(30_000);
  for (let index = 0; index < 20; index++) {
    await act(async () => void send(`第${index}条`));
    if (index % 4 === 0) chat.say(`回答${index}`);
    await pass(700);
  }
  await pass(30_000);
  chat.nextFault = () => ({});
  await pass(30_000);
  // To avoid a gap, the list may have been reduced to the latest page. This loads the rest.
  while (page.current.canLoadMoreHistory) {
    await act(async () => void page.current.handleLoadMoreHistory());
    await pass(150);
  }

  const shown = texts(page);
  for (let index = 0; index < 20; index++) {
    expect(shown.filter((value) => value === `第${index}条`)).toHaveLength(1);
  }
  expect(shown).toHaveLength(26);
  const unstored = page.current.messages.filter((row) => row.messageIdFromDb === undefined);
  expect(unstored.length).toBeGreaterThan(0);
  expect(unstored.every((row) => row.sendError && !row.isSending)).toBe(true);
  const stored = page.current.messages.filter((row) => row.messageIdFromDb !== undefined);
  expect(stored.map((row) => row.messageIdFromDb)).toEqual(
    chat.rows.map((row) => row.messageIdFromDb),
  );
});

test('treats a message as sent if only the response was lost', async () => {
  chat.say('你好');
  const { result: page } = await openPage();
  await pass(0);
  for (let index = 0; index < 12; index++) chat.say(String(index)); // more than a page holds
  chat.nextFault = (url) => ({ isResponseLost: url === '/chat/sendMessage' });
  await act(() => sendMessage({ sessionId: 's', message: text('在吗') }));
  expect(page.current.messages.at(-1)).toMatchObject({ messageIdFromDb: 14 });
  expect(page.current.messages.at(-1)?.sendError).toBeUndefined();
});

test('lists a message once if it seems to have failed and is sent again', async () => {
  chat.say('你好');
  const { result: page } = await openPage();
  await pass(0);
  const { send: sendFromPage, resend } = createChatActions({
    sessionId: 's',
    toUserId: '2',
    pollNow: page.current.pollNow,
  });
  chat.nextFault = () => ({ isResponseLost: true });
  await act(() => sendFromPage(text('在电梯里')));
  const failed = page.current.messages[1];
  expect(failed?.sendError).toBe('连接中断');

  chat.nextFault = () => ({});
  const deleteOld = async () => {
    page.current.setMessages((rows) => rows.filter((row) => row !== failed));
    return true;
  };
  await act(async () => failed && resend(failed, deleteOld));
  await pass(5000);
  expect(texts(page)).toEqual(['你好', '在电梯里']);
});

test('sends messages one after another, but waits only a few seconds for a stuck one', async () => {
  const delays = [3000, 0, 20_000, 0];
  chat.nextFault = (url) => ({ requestDelay: url === '/chat/sendMessage' ? delays.shift() : 0 });
  for (const value of ['一', '二', '三', '四']) void send(value);
  await pass(30_000);
  expect(
    chat.rows.map(({ content }) => 'contents' in content && content.contents?.[0]?.value),
  ).toEqual(['一', '二', '四', '三']);
});

test("doesn't delay other chats while a message is stuck", async () => {
  chat.nextFault = () => ({ requestDelay: chat.requests.length === 1 ? 20_000 : 0 });
  void send('卡住了');
  void sendMessage({ sessionId: 'other', message: text('在吗') });
  await pass(0);
  expect(chat.rows).toHaveLength(1);
  await pass(20_000);
});

test('misses no message, even if many are waiting or one becomes visible late', async () => {
  chat.say('你好');
  const { result: page } = await openPage();
  await pass(0);
  const numbers = Array.from({ length: 25 }, (_, index) => String(index));
  for (const number of numbers) chat.say(number);
  // Gives the loaded messages a later change time than the new ones, as if the user had recalled
  // them.
  const recall = { updatedAt: Date.now() + 1000 };
  await act(() => page.current.setMessages((rows) => rows.map((row) => ({ ...row, ...recall }))));
  await pass(5100);
  expect(texts(page)).toEqual(['你好', ...numbers]);

  chat.say('后到');
  const late = chat.rows.splice(-1);
  await pass(100);
  chat.say('先到');
  await pass(5000);
  chat.rows.splice(-1, 0, ...late);
  await pass(15_000);
  expect(texts(page).slice(-2)).toEqual(['后到', '先到']);
});

test("retries a failed first page and doesn't mistake it for an empty chat", async () => {
  chat.nextFault = () => ({ isRefused: true });
  const { result: page } = await openPage();
  await pass(4000);
  expect(page.current).toMatchObject({ isRestoring: true, hasFailed: true });
  expect(count('/chat/getMessages')).toBe(1);
  chat.say('你好');
  chat.nextFault = () => ({});
  await pass(1000);
  expect(page.current).toMatchObject({ isRestoring: false, hasFailed: false });
  expect(texts(page)).toEqual(['你好']);
});

test("doesn't report the counterpart as typing while the connection is down", async () => {
  fakeServer(() => ({ data: { realtime_status: 'typing' } }));
  const setRealtimeStatus = jest.fn();
  await renderHook(() =>
    useRestoreSessionAndPollMessages({ sessionId: 's', sessionReady: true, setRealtimeStatus }),
  );
  await pass(0);
  expect(setRealtimeStatus).toHaveBeenLastCalledWith('typing');
  fakeServer(() => Promise.reject(new Error('没有信号')));
  await pass(5000);
  expect(setRealtimeStatus).toHaveBeenLastCalledWith('typing');
  await pass(5000);
  expect(setRealtimeStatus).toHaveBeenLastCalledWith(null);
});

test('reloads at once if the session is cleared while it opens', async () => {
  chat.say('旧消息');
  chat.nextFault = () => ({ responseDelay: 1000 });
  const { result: page } = await openPage();
  await pass(500);
  await act(() => useChatListStore.getState().markSessionCleared('s'));
  chat.rows = [];
  chat.say('新的开头');
  await pass(500);
  expect(page.current).toMatchObject({ isRestoring: true, hasFailed: false });
  await pass(1100);
  expect(texts(page)).toEqual(['新的开头']);
});

test('polls with one request at a time, even in an empty chat, but only while the page is in front', async () => {
  chat.nextFault = () => ({ requestDelay: 1000 });
  const { result: page, rerender, unmount } = await openPage();
  await pass(1000);
  expect(page.current).toMatchObject({ isRestoring: false, messages: [] });
  chat.say('在吗');
  await pass(6000);
  expect(texts(page)).toEqual(['在吗']);
  expect(page.current.canLoadMoreHistory).toBe(false);

  await pass(6000);
  const renderCountBefore = renderCount;
  await pass(11_500); // ends during another poll
  expect(renderCount).toBe(renderCountBefore);
  mockIsFocused = false;
  await rerender({});
  await act(async () => void send('马上来'));
  mockIsFocused = true;
  await rerender({});
  mockIsFocused = false;
  await rerender({});
  const before = count('/chat/getMessages');
  await pass(60_000);
  page.current.pollNow();
  await pass(60_000);
  expect(count('/chat/getMessages')).toBe(before);

  mockIsFocused = true;
  await rerender({});
  await pass(0);
  expect(count('/chat/getMessages')).toBe(before + 1);
  await pass(12_000);
  expect(count('/chat/getMessages')).toBe(before + 3);
  await unmount();
  page.current.pollNow();
  await pass(60_000);
  expect(count('/chat/getMessages')).toBe(before + 3);
});

test('still shows a message on the next visit if it failed after the page had closed', async () => {
  chat.say('你好');
  const first = await openPage();
  await pass(0);
  chat.nextFault = () => ({ requestDelay: 3000, isRefused: true });
  await act(async () => void send('再见'));
  await first.unmount();
  await pass(6000);
  chat.nextFault = () => ({});
  const { result: page } = await openPage();
  await pass(0);
  expect(texts(page)).toEqual(['你好', '再见']);
  expect(page.current.messages[1]).toMatchObject({ isSending: false, sendError: '服务器拒绝' });
});

test('shows the last page of an earlier visit until the latest page replaces it', async () => {
  const numbers = Array.from({ length: 25 }, (_, index) => String(index));
  for (const number of numbers) chat.say(number);
  const first = await openPage();
  await pass(0);
  await act(async () => void first.result.current.handleLoadMoreHistory());
  await pass(150);
  expect(texts(first.result).length).toBeGreaterThan(15);
  await first.unmount();
  const readCountBefore = count('/chat/markSessionRead');

  chat.rows = chat.rows.filter((_, index) => index !== 20 && index !== 24);
  chat.say('新的');
  chat.nextFault = (url) => (url === '/chat/getMessages' ? { responseDelay: 2000 } : {});
  const { result: page } = await openPage();
  await pass(1000);
  expect(page.current).toMatchObject({ isRestoring: false, intimacyScore: 20 });
  expect(texts(page)).toEqual(numbers.slice(-10));
  // Older messages requested now must not join the outdated list, but must load later.
  await act(async () => void page.current.handleLoadMoreHistory());
  expect(count('/chat/markSessionRead')).toBe(readCountBefore);
  await pass(1000);
  const fresh = [...numbers.slice(16, 20), ...numbers.slice(21, 24), '新的'];
  expect(texts(page).slice(-8)).toEqual(fresh);
  expect(count('/chat/markSessionRead')).toBe(readCountBefore + 1);
  await pass(2200);
  expect(texts(page)).toEqual([...numbers.slice(5, 16), ...fresh]);
});

/** Opens and closes a chat that then gets a new message. Returns the texts of all messages. */
async function visitOnce(): Promise<string[]> {
  const numbers = Array.from({ length: 15 }, (_, index) => String(index));
  for (const number of numbers) chat.say(number);
  const { unmount } = await openPage();
  await pass(3000);
  await unmount();
  chat.say('新的');
  return [...numbers, '新的'];
}

test('keeps reloaded messages when the response to an earlier visit arrives late', async () => {
  const all = await visitOnce();
  chat.nextFault = () => ({ responseDelay: 5000 });
  const second = await openPage();
  await pass(0);
  await second.unmount();
  chat.nextFault = () => ({});
  const { result: page } = await openPage();
  await pass(0);
  await act(async () => void page.current.handleLoadMoreHistory());
  await pass(6000);
  expect(texts(page)).toEqual(all);
});

test('keeps reloaded messages when the first response arrives after a later one', async () => {
  const all = await visitOnce();
  const delays = [5000];
  chat.nextFault = () => ({ responseDelay: delays.shift() });
  const { result: page, rerender } = await openPage();
  for (const isFocused of [false, true]) {
    await pass(600);
    mockIsFocused = isFocused;
    await rerender({});
  }
  await pass(0);
  await act(async () => void page.current.handleLoadMoreHistory());
  await pass(6000);
  expect(texts(page)).toEqual(all);
});

test("loads the history back to its start and doesn't mistake a failed page for the start", async () => {
  for (let index = 0; index < 25; index++) chat.say(String(index));
  const { result: page } = await openPage();
  await pass(0);
  const loadOlder = async () => {
    await act(async () => void page.current.handleLoadMoreHistory());
    await act(async () => void page.current.handleLoadMoreHistory());
    await pass(150);
  };
  expect(page.current.hasNoMoreHistory).toBe(false);
  chat.nextFault = () => ({ isRefused: true });
  await loadOlder();
  expect(page.current.canLoadMoreHistory).toBe(true);
  chat.nextFault = () => ({});
  await loadOlder();
  await loadOlder();
  expect(texts(page)).toHaveLength(25);
  await loadOlder();
  expect(texts(page)).toEqual(chat.rows.map((_, index) => String(index)));
  expect(page.current).toMatchObject({ canLoadMoreHistory: false, hasNoMoreHistory: true });
});

test('keeps receiving new messages and marking them as read while older ones load', async () => {
  for (let index = 0; index < 15; index++) chat.say(String(index));
  const { result: page } = await openPage();
  await pass(0);
  chat.nextFault = (_, params) => (params?.historyCursor ? { responseDelay: 30_000 } : {});
  await act(async () => void page.current.handleLoadMoreHistory());
  const readCountBefore = count('/chat/markSessionRead');
  chat.say('新的');
  await pass(6000);
  expect(page.current.isLoadingMoreHistory).toBe(true);
  expect(texts(page).at(-1)).toBe('新的');
  expect(count('/chat/markSessionRead')).toBe(readCountBefore + 1);
  await pass(60_000);
  expect(texts(page)).toEqual(chat.rows.map((_, index) => (index < 15 ? String(index) : '新的')));
});

test("doesn't restore deleted or cleared messages from a stale response", async () => {
  chat.say('旧消息');
  chat.say('删掉的');
  const { result: page } = await openPage();
  await pass(0);
  chat.say('也是旧消息');
  chat.nextFault = () => ({ responseDelay: 2000 });
  await pass(5000);
  await remove(page, '删掉的');
  await pass(2000);
  expect(texts(page)).toEqual(['旧消息', '也是旧消息']);

  chat.say('还是旧消息');
  await pass(5000);
  chat.rows = [];
  await act(() => useChatListStore.getState().markSessionCleared('s'));
  await pass(10_000);
  expect(page.current.messages).toEqual([]);
});

test('misses no message with small pages, even if a page ends between messages with the same time', async () => {
  chat.pageSize = 3;
  const start = Date.now() - 60_000;
  const older = Array.from({ length: 8 }, (_, index) => `旧${index}`);
  for (const [index, value] of older.entries()) chat.say(value, start + (index >> 1));
  const { result: page } = await openPage();
  await pass(0);
  for (let presses = 0; page.current.canLoadMoreHistory; presses++) {
    expect(presses).toBeLessThan(8);
    await act(async () => void page.current.handleLoadMoreHistory());
    await pass(150);
  }
  expect(texts(page)).toEqual(older);

  const newer = Array.from({ length: 8 }, (_, index) => `新${index}`);
  for (const [index, value] of newer.entries()) {
    chat.say(value, start + 30_000 + ((index + 1) >> 1));
  }
  await pass(10_000);
  expect(texts(page)).toEqual([...older, ...newer]);
  chat.say('再来一条');
  await pass(10_000);
  expect(texts(page).at(-1)).toBe('再来一条');
});

test('keeps unsent messages on the device for their user', async () => {
  const signIn = (user_id: number) => {
    runUserScopedResets();
    useGlobalAuthStore.getState().setAuth({ token: `t${user_id}`, user: { user_id } });
  };
  const visit = async () => {
    const { result, unmount } = await openPage();
    await pass(100);
    await unmount();
    return result;
  };
  chat.say('你好');
  await visit();
  chat.nextFault = () => ({ isResponseLost: true });
  for (const value of ['到了', '删掉', '也到了']) void send(value);
  await pass(100);
  chat.rows.splice(1, 1); // as if '到了' had never reached the server
  const first = await openPage();
  await remove(first.result, '删掉');
  await first.unmount();
  chat.nextFault = () => ({ requestDelay: 9000 });
  void send('在路上');

  signIn(2);
  expect(texts(await visit())).toEqual([]);
  await pass(20_000);
  expect(chat.rows).toHaveLength(3);

  signIn(1);
  chat.nextFault = () => ({});
  const back = await visit();
  expect(texts(back)).toEqual(['你好', '到了', '也到了', '在路上']);
  expect(back.current.messages.map((row) => Boolean(row.sendError))).toEqual([
    false,
    true,
    false,
    true,
  ]);
  // The recipient must not keep a message that its author has deleted.
  const removals = chat.requests.filter((url) => /(recall|delete)Message$/.test(url));
  expect(removals).toEqual(['/chat/recallMessage', '/chat/deleteMessage']);
  expect(chat.rows).toHaveLength(2);

  const pressedAt = Date.now();
  chat.rows = [];
  chat.nextFault = () => ({ isRefused: true });
  await pass(10);
  void send('清空时写的');
  await pass(100);
  await act(() => useChatListStore.getState().markSessionCleared('s', pressedAt));
  chat.nextFault = () => ({});
  signIn(1);
  expect(texts(await visit())).toEqual(['清空时写的']);
});
