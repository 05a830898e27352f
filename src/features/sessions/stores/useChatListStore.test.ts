import type { ChatSessionListItem } from '@/shared/chat/records';
import { AgentMode, ChatSessionMode } from '@/shared/chat/sessions';
import { useChatListStore } from './useChatListStore';

function session(sessionId: string, fields: Partial<ChatSessionListItem> = {}) {
  return {
    sessionId,
    toUserId: `peer-${sessionId}`,
    nickname: sessionId,
    avatar_url: null,
    unreadCount: 0,
    sessionMode: ChatSessionMode.Minichat,
    agentMode: AgentMode.Character,
    ...fields,
  };
}

const store = useChatListStore.getState;
const shown = () => store().sessions.map((row) => row.sessionId);

beforeEach(() => store().reset());

test("adds only those sessions of the next page that aren't in the list yet", () => {
  store().setSessions([session('a', { unreadCount: 3 })]);
  store().appendSessions([session('a'), session('b')]);
  expect(store().sessions).toEqual([session('a', { unreadCount: 3 }), session('b')]);
});

test('puts an opened chat first among sessions with the same time', () => {
  store().setSessions([session('a', { lastTime: 20 }), session('b', { lastMessage: '在吗' })]);
  store().addOrUpdateSession(session('b', { lastTime: 20 }));
  expect(shown()).toEqual(['b', 'a']);
  expect(store().sessions[0]?.lastMessage).toBe('在吗');
});

describe('unread counts', () => {
  const story = session('story', {
    sessionMode: ChatSessionMode.Skit,
    unreadCount: 2,
    boundMinichatSessionId: 'chat',
    boundMinichatUnreadCount: 5,
  });
  const chat = session('chat', { unreadCount: 5 });
  /**
   * A chat with a story. It is in neither the list of stories nor that of characters, but only in
   * the list of all sessions.
   */
  const otherChat = session('other', { agentMode: AgentMode.Skit, unreadCount: 1 });
  const unread = () =>
    store().sessions.map((row) => [row.unreadCount, row.boundMinichatUnreadCount]);

  test.each([
    ['the chat is read', () => store().clearSessionUnread('chat'), [[2, 0], [0], [1]]],
    [
      'all chats are read',
      () => store().clearAllSessionUnread(AgentMode.Character),
      [[2, 0], [0], [1]],
    ],
    [
      'all stories are read',
      () => store().clearAllSessionUnread(AgentMode.Skit),
      [[0, 5], [5], [1]],
    ],
    ['everything is read', () => store().clearAllSessionUnread(), [[0, 0], [0], [0]]],
  ])('clears the affected counts when %s', (_case, read, expected) => {
    store().setSessions([story, chat, otherChat]);
    read();
    expect(unread()).toEqual(expected.map(([own, bound]) => [own, bound]));
  });
});

test('removes a session by its id or its counterpart, and ignores a missing id', () => {
  store().setSessions([session('a'), session('b'), session('c')]);
  store().removeSession({ sessionId: null });
  expect(shown()).toEqual(['a', 'b', 'c']);
  store().removeSession({ sessionId: 'a', toUserId: 'peer-c' });
  expect(shown()).toEqual(['b']);
});
