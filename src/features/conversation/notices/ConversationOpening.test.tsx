import { QueryClientProvider } from '@tanstack/react-query';
import { render, screen, userEvent } from '@testing-library/react-native';
import { Text } from 'react-native';
import { useChatSessionInfo } from '@/features/sessions/info/useChatSessionInfo';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import { ConversationOpening } from './ConversationOpening';

function Page() {
  const session = useChatSessionInfo('s', null);
  if (session.sessionInfo) return <Text>{session.title}</Text>;
  return <ConversationOpening session={session} failureText="没能打开" />;
}

afterEach(() => queryClient.clear());

test('a conversation that did not open can be tried again, and a deleted one says so', async () => {
  const answers = [
    { status: 500 },
    { success: false, error: '会话不存在或已删除' },
    { data: { fromUser: {}, toUser: { nickname: '林夏' } } },
  ];
  fakeServer(() => answers.shift() ?? {});
  await render(
    <QueryClientProvider client={queryClient}>
      <Page />
    </QueryClientProvider>,
  );
  for (const text of ['没能打开', '会话不存在或已删除']) {
    await screen.findByText(text);
    await userEvent.press(screen.getByRole('button', { name: '重试' }));
  }
  await screen.findByText('林夏');
});
