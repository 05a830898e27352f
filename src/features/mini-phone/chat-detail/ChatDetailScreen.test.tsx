import { QueryClientProvider } from '@tanstack/react-query';
import { render, screen, userEvent } from '@testing-library/react-native';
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

const openDetails = () =>
  render(
    <QueryClientProvider client={queryClient}>
      <ChatDetailScreen searchParams={{ sessionId: 's', toUserId: 'peer' }} />
    </QueryClientProvider>,
  );
const describeSession = (peer: object) => ({
  data: {
    sessionMode: 'minichat',
    fromUser: {},
    toUser: { user_id: 'peer', nickname: '林夏', ...peer },
  },
});

const OWN_COPY = { is_agent: 1, isOwnedForkViewer: true, agent_mode: 'character' };

test.each([
  ['a person', { is_agent: 0 }, ['清空聊天记录']],
  ["another user's character", { is_agent: 1 }, ['清空聊天记录', '模型配置']],
  [
    "the user's own copy, without an upgrade to a version that has no date",
    { ...OWN_COPY, upgrade_available: true, upgrade_target_version_id: 'v-2' },
    ['聊天背景', '修改设定', '清空聊天记录', '模型配置', '删除会话'],
  ],
])('offers the right actions for %s', async (_, peer, offered) => {
  fakeServer(() => describeSession(peer));
  await openDetails();
  await screen.findByText('林夏');
  const names = screen.getAllByRole('button').map((button) => button.props.accessibilityLabel);
  expect(names).toEqual(['返回', '林夏的头像', ...offered]);
});

test('offers only a retry if the details fail to load', async () => {
  const answers = [{ status: 500 }, describeSession({})];
  fakeServer(() => answers.shift() ?? {});
  await openDetails();
  await screen.findByText('加载失败');
  expect(screen.queryByText('清空聊天记录')).toBeNull();
  await userEvent.press(screen.getByRole('button', { name: '重新加载' }));
  await screen.findByText('林夏');
});
