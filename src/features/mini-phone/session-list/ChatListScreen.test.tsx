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

test.each([
  ['between two chats', [Minichat, Skit, Skit, Skit, Skit, Skit, Minichat], ['10', '8', '6', '4']],
  ['above the only chat', [Skit, Skit, Minichat], ['9']],
])('skips pages of stories %s, and requests each page only once', async (_, modes, later) => {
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
    const older = sessions.filter(({ lastTime }) => lastTime < Number(params.cursor ?? 'Infinity'));
    return { data: { items: older.slice(0, PAGE_SIZE), pageSize: PAGE_SIZE } };
  });
  await renderRouter({ index: Page });
  await act(() => jest.advanceTimersByTimeAsync(2000));
  const chats = modes.filter((mode) => mode === Minichat);
  expect(screen.getAllByLabelText(/^Chat with/)).toHaveLength(chats.length);
  expect(cursors).toEqual([undefined, ...later]);
});
