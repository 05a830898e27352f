import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { Dimensions } from 'react-native';
import { type ContentItem, MsgContentMaker } from '@/shared/chat/message-content';
import type { ChatDisplayRole, ChatMessage } from '@/shared/chat/message-list';
import { FN_NOOP } from '@/shared/util/timing';
import { ChatInputBar } from './ChatInputBar';

type BarProps = ComponentProps<typeof ChatInputBar>;

const picture = (id: string) => ({ id, uri: id, content: { type: 'image', value: id } as const });

let sent: ContentItem[][];
let sessionId = '';
let setMessages: (change: (messages: ChatMessage[]) => ChatMessage[]) => void;

const add = (displayRole: ChatDisplayRole, contents: ContentItem[]) =>
  setMessages((messages) => [
    ...messages,
    {
      displayRole,
      content: MsgContentMaker.makeUserOrAgentByFront({ contents }),
    },
  ]);

function Page(props: Partial<BarProps>) {
  const [messages, set] = useState<ChatMessage[]>([]);
  const [pictures, setPictures] = useState([picture('a.jpg'), picture('b.jpg')]);
  setMessages = set;
  return (
    <ChatInputBar
      sessionId={sessionId}
      messages={messages}
      onSend={({ contents }) => sent.push(contents)}
      plusMenuExpanded={false}
      onTogglePlusMenuExpanded={FN_NOOP}
      attachments={{
        pendingAttachments: pictures,
        clearPendingAttachments: () => setPictures([]),
        removePendingAttachment: FN_NOOP,
        onOpenPhotos: async () => {},
        onOpenCamera: async () => {},
        onOpenLocation: async () => {},
        onPlaceholder: FN_NOOP,
      }}
      {...props}
    />
  );
}

const field = () => screen.getByPlaceholderText('输入消息');
const type = (text: string) => fireEvent.changeText(field(), text);
const select = (start: number, end = start) =>
  fireEvent(field(), 'selectionChange', { nativeEvent: { selection: { start, end } } });
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

beforeEach(() => {
  sent = [];
  sessionId += 's';
});

test('clears the text and images once their message appears in the list', async () => {
  await render(<Page />);
  await type(' 在吗 \n');
  const { onClick: tap } = screen.getByRole('button', { name: '发送消息' }).props;
  await act(async () => {
    tap({});
    tap({}); // a second tap before the next render
  });
  expect(sent).toEqual([
    [picture('a.jpg').content, picture('b.jpg').content, { type: 'text', value: '在吗' }],
  ]);
  await act(() => add('to', [{ type: 'text', value: '在吗' }]));
  expect(screen.getAllByRole('button', { name: '移除媒体' })).toHaveLength(2);

  await act(() => add('from', sent[0] ?? []));
  expect(field()).toHaveProp('value', '');
  expect(screen.queryByRole('button', { name: '移除媒体' })).toBeNull();
  await type('  \n');
  expect(screen.queryByRole('button', { name: '发送消息' })).toBeNull();
});

test('inserts brackets and line breaks at the cursor', async () => {
  Dimensions.set({ window: { ...Dimensions.get('window'), fontScale: 1 } });
  await render(<Page />);
  await type('你好世界');
  await select(1, 3);
  await press('代码输入');
  expect(field()).toHaveProp('value', '你（好世）界');
  await fireEvent(field(), 'submitEditing');
  await fireEvent(field(), 'submitEditing');
  expect(field()).toHaveProp('value', '你（好世\n\n）界');
  expect(field()).toHaveStyle({ height: 86 });

  // With one character left, a line break fits, but a pair of brackets doesn't.
  await type('字'.repeat(4999));
  await press('代码输入');
  await fireEvent(field(), 'submitEditing');
  await fireEvent(field(), 'submitEditing');
  await press('发送消息');
  expect(sent[0]?.at(-1)?.value).toHaveLength(5000);
});

test('replaces the typed text with recalled text, once per token', async () => {
  const { rerender } = await render(<Page draftFill={{ text: '撤回的', token: 1 }} />);
  expect(field()).toHaveProp('value', '撤回的');
  await type('别的');
  await rerender(<Page draftFill={{ text: '撤回的', token: 1 }} />);
  expect(screen.queryByDisplayValue('撤回的')).toBeNull();
  await rerender(<Page draftFill={{ text: '撤回的', token: 2 }} />);
  expect(field()).toHaveProp('value', '撤回的');
});

test('keeps the typed text when the user leaves the chat and comes back', async () => {
  await render(<Page />);
  await type('明天早上');
  await screen.unmount();
  await render(<Page />);
  expect(field()).toHaveProp('value', '明天早上');
  await screen.rerender(<Page sessionId="other" />);
  expect(field()).toHaveProp('value', '');
});
