import { router } from 'expo-router';
import { fakeServer } from '@/platform/server/fakeServer';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { useChatListStore } from '../stores/useChatListStore';
import { MiniPhoneSkitEntry } from './MiniPhoneSkitEntry';
import { openChatWithUser } from './openChatWithUser';

const friend = {
  sessionId: 's1',
  toUserId: 'own-copy',
  session_mode: 'minichat',
  nickname: '许念',
  avatar_url: null,
  agent_mode: 'character',
};

const opened: unknown[] = [];
const toasts: string[] = [];

beforeEach(() => {
  jest.spyOn(router, 'push').mockImplementation((href) => void opened.push(href));
  jest.spyOn(router, 'navigate').mockImplementation((href) => void opened.push(href));
  jest
    .spyOn(useMessageStore.getState(), 'showMessage')
    .mockImplementation(({ message }) => void toasts.push(message));
  useChatListStore.getState().reset();
  for (const list of [opened, toasts]) list.length = 0;
});

test("opens the chat with the user's own copy of a published character and moves its row up", async () => {
  fakeServer(() => ({ data: { ...friend, sessionId: 1 } }));
  const row = { ...friend, sessionId: '1', sessionMode: 'minichat', unreadCount: 0 } as const;
  const { setSessions } = useChatListStore.getState();
  setSessions([
    { ...row, sessionId: 'newer', lastTime: 2 },
    { ...row, lastMessage: '在吗', lastTime: 1 },
  ]);
  await openChatWithUser({ userId: 'published', skitUserId: '42' });
  expect(opened).toEqual([
    {
      pathname: '/mini-phone/apps/minichat/chat',
      params: { sessionId: '1', toUserId: 'own-copy', skit_user_id: '42' },
    },
  ]);
  const [first, second] = useChatListStore.getState().sessions;
  expect(first).toMatchObject({ sessionId: '1', lastMessage: '在吗' });
  expect(second?.sessionId).toBe('newer');
  expect(toasts).toEqual(['正在进入…']);
});

test.each([
  ["a refusal with the caller's prefix", 200, '对方已注销', '进入剧本失败：对方已注销'],
  ['that the session has ended', 401, '登录已失效', '登录已失效'],
])('shows %s and opens nothing', async (_, status, error, shown) => {
  fakeServer(() => ({ status, success: false, error }));
  const onBeforeNavigate = jest.fn();
  await openChatWithUser({ userId: '1', errorPrefix: '进入剧本失败', onBeforeNavigate });
  expect(toasts.at(-1)).toBe(shown);
  expect([opened, useChatListStore.getState().sessions]).toEqual([[], []]);
  expect(onBeforeNavigate).not.toHaveBeenCalled();
});

test("adds no chat to the list when the user opens a character's moments", async () => {
  fakeServer(() => ({ data: friend }));
  await MiniPhoneSkitEntry.openBoundMoments({ characterUserId: '1' });
  expect(opened).toEqual([{ pathname: '/user-moments', params: { userId: 'own-copy' } }]);
  expect(useChatListStore.getState().sessions).toEqual([]);
});

test.each([
  ['chat', MiniPhoneSkitEntry.openBoundChat],
  ['moments', MiniPhoneSkitEntry.openBoundMoments],
])("doesn't open a character's %s once the user has left the story", async (_, open) => {
  fakeServer(() => ({ data: friend }));
  await open({ skitUserId: '42', characterUserId: '1', isWanted: () => false });
  expect(opened).toEqual([]);
});
