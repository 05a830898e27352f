import { QueryClientProvider } from '@tanstack/react-query';
import { render, screen, userEvent } from '@testing-library/react-native';
import { Text } from 'react-native';
import { useChatSessionInfo } from '@/features/sessions/info/useChatSessionInfo';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import { FN_NOOP } from '@/shared/util/timing';
import { ConversationLoading } from './ConversationLoading';

function Page() {
  const session = useChatSessionInfo('s', null);
  if (session.sessionInfo) return <Text>{session.title}</Text>;
  const messages = { hasFailed: false, retryLoading: FN_NOOP };
  return <ConversationLoading session={{ ...session, ...messages }} failureText="没能打开" />;
}

afterEach(() => queryClient.clear());

test('offers a retry if a conversation fails to open, but not if it was deleted', async () => {
  const answers = [{ status: 500 }, { success: false, error: '会话不存在或已删除' }];
  fakeServer(() => answers.shift() ?? {});
  await render(
    <QueryClientProvider client={queryClient}>
      <Page />
    </QueryClientProvider>,
  );
  await screen.findByText('没能打开');
  await userEvent.press(screen.getByRole('button', { name: '重新加载' }));
  await screen.findByText('会话不存在或已删除');
  expect(screen.queryByRole('button', { name: '重新加载' })).toBeNull();
});
