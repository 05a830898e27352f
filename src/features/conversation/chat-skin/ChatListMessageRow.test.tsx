import { render, screen, userEvent } from '@testing-library/react-native';
import { Alert } from 'react-native';
import type { ContentItem, UserOrAgentContent } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { keepRecallReeditPayload } from '../menu/recallReedit';
import { useMessageMenuStore } from '../menu/useMessageMenuStore';
import { ChatListMessageRow } from './ChatListMessageRow';

jest.mock('expo-router', () => ({ useFocusEffect: () => {} }));

const text = (value: string): ContentItem => ({ type: 'text', value });

function said(fields: Partial<ChatMessage>, content: Partial<UserOrAgentContent> = {}) {
  const type = 'user-or-agent:message' as const;
  const contents = [text('第一句'), text('第二句')];
  const fullContent = { messageId: 'a', type, contents, ...content };
  return { displayRole: 'from', ...fields, content: fullContent } as ChatMessage;
}

test('shows why a message could not be sent', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const message = said({ sendError: '网络开小差了' });
  await render(<ChatListMessageRow message={message} contentIndex={0} toUserId="7" />);
  await userEvent.press(screen.getByRole('button', { name: '发送失败' }));
  expect(alert.mock.lastCall?.slice(0, 2)).toEqual(['发送失败', '网络开小差了']);
});

test("offers to edit the user's own recalled message, but not the counterpart's", async () => {
  const onRecallReedit = jest.fn();
  keepRecallReeditPayload('a', { text: '第一句' });
  const recalled = { contents: [], recalled_at: 1 };
  const row = (message: ChatMessage) => (
    <ChatListMessageRow message={message} toUserId="7" onRecallReedit={onRecallReedit} />
  );
  await render(row(said({}, recalled)));
  await userEvent.press(screen.getByText('重新编辑'));
  expect(onRecallReedit).toHaveBeenCalledWith({ text: '第一句' });

  await render(row(said({ displayRole: 'to' }, recalled)));
  expect(screen.getByText('对方撤回了一条消息')).toBeOnTheScreen();
  expect(screen.queryByText('重新编辑')).toBeNull();
});

test('a long press opens the menu for the pressed item', async () => {
  const message = said({ displayRole: 'to' });
  await render(<ChatListMessageRow message={message} contentIndex={1} toUserId="7" />);
  expect(screen.queryByText('第一句')).toBeNull();
  await userEvent.longPress(screen.getByText('第二句'));
  expect(useMessageMenuStore.getState().target).toMatchObject({
    message,
    bubblePart: { kind: 'content', index: 1 },
  });
});

test('still shows a card for a transfer or location without a value', async () => {
  const contents: ContentItem[] = [{ type: 'transfer' }, { type: 'location', value: null }];
  const message = said({ displayRole: 'to' }, { contents });
  await render(
    <>
      <ChatListMessageRow message={message} contentIndex={0} toUserId="7" />
      <ChatListMessageRow message={message} contentIndex={1} toUserId="7" />
    </>,
  );
  expect(screen.getByText('转账')).toBeOnTheScreen();
  expect(screen.getByText('位置')).toBeOnTheScreen();
});
