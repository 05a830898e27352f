import { act, renderRouter, screen } from 'expo-router/testing-library';
import { PaperProvider } from 'react-native-paper';
import { fakeServer } from '@/platform/server/fakeServer';
import { AgentMode, ChatSessionMode } from '@/shared/chat/sessions';
import { ChatListScreen } from './ChatListScreen';

const PAGE_SIZE = 2;

const Page = () => (
  <PaperProvider>
    <ChatListScreen agentMode={AgentMode.Character} />
  </PaperProvider>
);

test('a page without a chat is asked for once, and leads on to older chats', async () => {
  const modes = ['Minichat', 'Skit', 'Skit', 'Skit', 'Skit', 'Skit', 'Minichat'] as const;
  const sessions = modes.map((mode, index) => ({
    sessionId: `${index}`,
    nickname: `${index}`,
    lastTime: 10 - index,
    sessionMode: ChatSessionMode[mode],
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
  expect(screen.getAllByLabelText(/^Chat with/)).toHaveLength(2);
  expect(cursors).toEqual([undefined, '10', '8', '6', '4']);
});
