import { router } from 'expo-router';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { runUserScopedResets } from '@/platform/session/userScopedStores';
import { MsgContentMaker } from '@/shared/chat/message-content';
import type { ChatSessionListItem } from '@/shared/chat/records';
import { ChatSessionMode } from '@/shared/chat/sessions';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { keepUnsentMessage } from '../stores/unsentMessages';
import { useChatListStore } from '../stores/useChatListStore';
import { useNotificationUnreadStore } from '../unread/useNotificationUnreadStore';
import {
  ChatSessionDeleteConfirmKind,
  confirmClearChatSession,
  confirmDeleteChatSession,
} from './chatSessionDialogs';
import { markChatSessionRead } from './markChatSessionRead';
import { syncChatMessageUnreadBadge } from './syncChatMessageUnreadBadge';

const story: ChatSessionListItem = {
  sessionId: 'story',
  toUserId: 'u',
  nickname: '月亮邮局',
  avatar_url: null,
  unreadCount: 2,
  sessionMode: ChatSessionMode.Skit,
  boundMinichatSessionId: 'chat',
  boundMinichatUnreadCount: 3,
};

const toasts: string[] = [];
const opened: unknown[] = [];
const rows = () => useChatListStore.getState().sessions;
const counts = () => useNotificationUnreadStore.getState().unreadCountByScene;
const confirm = () => useDialogStore.getState().options?.onConfirm?.();

beforeEach(() => {
  jest.spyOn(router, 'canDismiss').mockReturnValue(false);
  jest.spyOn(router, 'replace').mockImplementation((href) => void opened.push(href));
  jest
    .spyOn(useMessageStore.getState(), 'showMessage')
    .mockImplementation(({ message }) => void toasts.push(message));
  for (const list of [toasts, opened]) list.length = 0;
  runUserScopedResets();
  useGlobalAuthStore.getState().setAuth({ token: 'token', user: { user_id: 1 } });
  useChatListStore.getState().setSessions([story]);
  useNotificationUnreadStore.getState().setUnreadCountByScene({ chat_skit: 2, chat_character: 3 });
});

test('clears the unread counts of a chat once the server has marked it as read', async () => {
  fakeServer(() => ({ success: false, error: '忙' }));
  await expect(markChatSessionRead('chat')).rejects.toThrow('忙');
  expect([rows(), counts()]).toEqual([[story], { chat_skit: 2, chat_character: 3 }]);

  fakeServer(() => ({ data: { unread_count_by_scene: { chat_skit: 2 } } }));
  await markChatSessionRead('chat');
  expect(rows()).toEqual([{ ...story, boundMinichatUnreadCount: 0 }]);
  expect(counts()).toEqual({ chat_skit: 2, chat_character: 0 });

  fakeServer(() => ({ data: {} })); // some servers omit empty fields
  await markChatSessionRead('story');
  expect(counts()).toEqual({ chat_skit: 0, chat_character: 0 });
});

test.each([
  ['marked as read', () => markChatSessionRead('chat')],
  ['deleted', () => useChatListStore.getState().removeSession({ sessionId: 'chat' })],
])('reloads unread counts that were requested before a chat was %s', async (_, settle) => {
  const stale = new PromiseDefer<{ data: object }>();
  const responses = [stale.promise];
  fakeServer(() => responses.shift() ?? { data: { unread_count_by_scene: { chat_skit: 2 } } });
  const sync = syncChatMessageUnreadBadge();
  await settle();
  stale.resolve({ data: { unread_count_by_scene: { chat_skit: 2, chat_character: 3 } } });
  await sync;
  expect(counts()).toEqual({ chat_skit: 2, chat_character: 0 });
});

test('ignores unread counts that arrive after sign-out', async () => {
  fakeServer(() => {
    runUserScopedResets();
    useGlobalAuthStore.getState().setAuth(null);
    return { data: { unread_count_by_scene: { chat_skit: 2 } } };
  });
  await syncChatMessageUnreadBadge();
  expect(counts()).toEqual({});
});

test('keeps the session and stays on the page if the server refuses the deletion', async () => {
  confirmDeleteChatSession({
    sessionId: 'story',
    kind: ChatSessionDeleteConfirmKind.Skit,
    isInFront: () => true,
  });
  expect(useDialogStore.getState().options?.title).toBe('确定要删除该剧本会话吗？');
  fakeServer(() => ({ success: false, error: '忙' }));
  await confirm();
  expect([rows(), opened, toasts.at(-1)]).toEqual([[story], [], '删除失败：忙']);

  fakeServer(() => ({ data: {} }));
  await confirm();
  expect([rows(), opened, toasts.at(-1)]).toEqual([[], ['/(tabs)/discovery'], '已删除']);
});

test('clears all messages, including unsent ones dated in the future, but keeps the session', async () => {
  const createdAt = Date.now() + 600_000;
  const content = MsgContentMaker.makeUserOrAgentByFront({ contents: [] });
  keepUnsentMessage('story', 'failed', { row: { displayRole: 'from', content, createdAt } });
  confirmClearChatSession('story');
  fakeServer(() => ({ success: false, error: '忙' }));
  await confirm();
  const clearedAt = () => useChatListStore.getState().clearedSessionAt.story;
  expect([clearedAt(), toasts.at(-1)]).toEqual([undefined, '清空失败：忙']);

  fakeServer(() => ({ data: {} }));
  await confirm();
  expect(clearedAt()).toBe(createdAt);
  expect([rows(), toasts.at(-1)]).toEqual([[{ ...story, unreadCount: 0 }], '已清空']);
});

test('clears no chat if another user signs in before the request is sent', async () => {
  const requests = fakeServer(() => {
    useGlobalAuthStore.getState().setAuth({ token: 'next', user: { user_id: 2 } });
    return { data: {} };
  });
  confirmClearChatSession('story');
  await confirm();
  expect([requests.map(({ url }) => url), toasts]).toEqual([['/chat/getSessionInfo'], []]);
});

test.each([
  ['was cleared, even if the server omits empty fields', undefined, '已清空'],
  ['was cleared, although a message has arrived since', 20, '已清空'],
  ['may still be cleared', 10, expect.stringContaining('还不能确定')],
])('after a lost response, reports that the chat %s', async (_, newFirstMessageAt, toast) => {
  jest.useFakeTimers();
  let first_message_at: number | undefined = 10;
  fakeServer(({ url }) => {
    if (url === '/chat/getSessionList') return { data: { items: [story], pageSize: 20 } };
    if (url === '/chat/getSessionInfo') return { data: { first_message_at } };
    first_message_at = newFirstMessageAt;
    return { status: 504 };
  });
  confirmClearChatSession('story');
  const clearing = confirm();
  await jest.advanceTimersByTimeAsync(10_000);
  await clearing;
  expect(toasts.at(-1)).toEqual(toast);
});
