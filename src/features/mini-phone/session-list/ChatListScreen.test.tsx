import { act, renderRouter, screen } from 'expo-router/testing-library';
import { PaperProvider } from 'react-native-paper';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { AgentMode, ChatSessionMode } from '@/shared/chat/sessions';
import { ChatListScreen } from './ChatListScreen';

const PAGE_SIZE = 2;

const Page = () => (
  <PaperProvider>
    <ChatListScreen agentMode={AgentMode.Character} />
  </PaperProvider>
);

const { Minichat, Skit } = ChatSessionMode;

beforeEach(() => useChatListStore.getState().reset());

const CHATS_AROUND_STORIES = [Minichat, Skit, Skit, Skit, Skit, Skit, Minichat];

test.each([
  ['stories are between two chats', CHATS_AROUND_STORIES, false, ['9', '7', '5']],
  ['stories are above the only chat', [Skit, Skit, Minichat], false, ['9']],
  ['the server ignores the cursor', [Minichat, Minichat], true, ['9']],
])('requests each page only once if %s', async (_, modes, ignoresCursor, later) => {
  const sessions = modes.map((sessionMode, index) => ({
    sessionId: `${index}`,
    nickname: `${index}`,
    lastTime: 10 - index,
    sessionMode,
    agentMode: AgentMode.Character,
  }));
  const cursors: unknown[] = [];
  fakeServer(async ({ url, params }) => {
    if (url !== '/chat/getSessionList') return { data: {} };
    cursors.push(params.cursor);
    await new Promise((resolve) => setTimeout(resolve, 50));
    const cursor = ignoresCursor ? undefined : params.cursor;
    const older = sessions.filter(({ lastTime }) => lastTime < Number(cursor ?? 'Infinity'));
    return { data: { items: older.slice(0, PAGE_SIZE), pageSize: PAGE_SIZE } };
  });
  await renderRouter({ index: Page });
  // React renders only at the end of each `act`. Short steps let it render between two responses.
  for (let step = 0; step < 40; step += 1) await act(() => jest.advanceTimersByTimeAsync(25));
  const chats = modes.filter((mode) => mode === Minichat);
  expect(screen.getAllByLabelText(/^Chat with/)).toHaveLength(chats.length);
  expect(cursors).toEqual([undefined, ...later]);
});
