import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ChatSessionListItem } from '@/shared/chat/records';
import { ChatSessionMode } from '@/shared/chat/sessions';
import { ChatListItem } from './ChatListItem';

const story: ChatSessionListItem = {
  sessionId: 'story',
  toUserId: 'u',
  nickname: null,
  avatar_url: null,
  unreadCount: 0,
  sessionMode: ChatSessionMode.Skit,
  boundMinichatSessionId: 'chat',
  boundMinichatUnreadCount: 3,
};

test('the badge opens the chat of a story, and the row opens the story', async () => {
  const pressed: string[] = [];
  await render(
    <ChatListItem
      item={story}
      onPress={() => pressed.push('story')}
      onMinichatPress={() => pressed.push('chat')}
    />,
  );
  const badge = screen.getByRole('button', { name: '微聊未读' });
  expect(badge).toHaveAccessibilityValue({ text: '3' });
  await fireEvent.press(badge);
  await fireEvent.press(screen.getByRole('button', { name: /^Chat with/ }));
  expect(pressed).toEqual(['chat', 'story']);
});

test.each([
  ['a story whose chat has no unread messages', { boundMinichatUnreadCount: 0 }],
  ['a story without a chat', { boundMinichatSessionId: undefined }],
  ['a chat', { sessionMode: ChatSessionMode.Minichat }],
])('shows no badge for %s', async (_case, fields) => {
  await render(
    <ChatListItem item={{ ...story, ...fields }} onPress={jest.fn()} onMinichatPress={jest.fn()} />,
  );
  expect(screen.queryByRole('button', { name: '微聊未读' })).toBeNull();
});

test('a row has its unread count and last message as accessibility value', async () => {
  const item = { ...story, nickname: '阿初', unreadCount: 2, lastMessage: '[表情]' };
  await render(<ChatListItem item={item} onPress={jest.fn()} />);
  const row = screen.getByRole('button', { name: 'Chat with 阿初' });
  expect(row).toHaveAccessibilityValue({ text: '2条未读，[表情]' });
});
