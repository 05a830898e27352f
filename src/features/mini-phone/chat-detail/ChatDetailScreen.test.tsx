import { QueryClientProvider } from '@tanstack/react-query';
import { render, screen } from '@testing-library/react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import { ChatDetailScreen } from './ChatDetailScreen';

jest.mock('expo-router', () => ({
  router: {},
  useFocusEffect: jest.fn(),
  useNavigation: () => ({ isFocused: () => true }),
  usePathname: () => '/mini-phone/apps/minichat/chat-detail',
}));

afterEach(() => queryClient.clear());

const COPY = { is_agent: 1, isOwnedForkViewer: true, agent_mode: 'character' };

test.each([
  ['a person', { is_agent: 0 }, ['清空聊天记录']],
  ['a character of somebody else', { is_agent: 1 }, ['清空聊天记录', '模型配置']],
  [
    'the own copy, whose new version has no date',
    { ...COPY, upgrade_available: true, upgrade_target_version_id: 'v-2' },
    ['聊天背景', '修改设定', '清空聊天记录', '模型配置', '删除会话'],
  ],
])('the details offer what fits %s', async (_, peer, offered) => {
  const toUser = { user_id: 'peer', nickname: '林夏', ...peer };
  fakeServer(() => ({ data: { sessionMode: 'minichat', fromUser: {}, toUser } }));
  await render(
    <QueryClientProvider client={queryClient}>
      <ChatDetailScreen searchParams={{ sessionId: 's', toUserId: 'peer' }} />
    </QueryClientProvider>,
  );
  await screen.findByText('林夏');
  const names = screen.getAllByRole('button').map((button) => button.props.accessibilityLabel);
  expect(names).toEqual(['返回', '林夏的头像', ...offered]);
});
