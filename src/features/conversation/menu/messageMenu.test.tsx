import { cleanup, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { PaperProvider } from 'react-native-paper';
import { copyPicture, copyText } from '@/platform/device/clipboard';
import { fakeServer } from '@/platform/server/fakeServer';
import {
  ChatMessageType,
  type ContentItem,
  ContentItemType,
  MESSAGE_RECALL_WINDOW_MS,
  MsgContentMaker,
  type UserOrAgentContent,
} from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { ActionSheetHost } from '@/ui/overlays/actionSheet/ActionSheetHost';
import { press, settle } from '@/ui/overlays/renderOverlayHosts';
import { message as toast } from '@/ui/overlays/toast/message';
import {
  getSessionMessages,
  setSessionMessages,
  useSessionMessages,
} from '../sync/sessionMessages';
import type { MessageRowActions } from '../types';
import { MessageMenuSheet } from './MessageMenuSheet';
import { MessageMenuTrigger } from './MessageMenuTrigger';
import { takeRecallReeditPayload } from './recallReedit';

jest.mock('expo-router', () => ({ useIsFocused: () => true }));
jest.mock('@/platform/device/clipboard', () => ({ copyText: jest.fn(), copyPicture: jest.fn() }));

const NOW = 1_800_000_000_000;
const toasts: string[] = [];
const remember = (text: string) => void toasts.push(text);
jest.spyOn(toast, 'success').mockImplementation(remember);
jest.spyOn(toast, 'error').mockImplementation(remember);
beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
  toasts.length = 0;
});
afterEach(() => jest.useRealTimers());

const item = (value: string): ContentItem => ({ type: ContentItemType.Text, value });
const image: ContentItem = { type: ContentItemType.Image, value: 'https://pictures.test/a.png' };
const say = (...contents: ContentItem[]): UserOrAgentContent =>
  MsgContentMaker.makeUserOrAgentByFront({ contents });

const stored = { messageIdFromDb: 7, createdAt: NOW };
const own = (fields: Partial<ChatMessage>): ChatMessage => ({
  displayRole: 'from',
  content: say(item('你好')),
  createdAt: NOW,
  ...fields,
});
const reply = (fields: Partial<ChatMessage> = {}): ChatMessage => ({
  ...own(stored),
  displayRole: 'to',
  ...fields,
});

const resend = jest.fn((_old: ChatMessage, deleteOld: () => Promise<boolean>) => deleteOld());

function Page({ isStory = false, actions }: { isStory?: boolean; actions?: MessageRowActions }) {
  const messages = useSessionMessages('s');
  return (
    <PaperProvider>
      {messages.map((message) => (
        <MessageMenuTrigger
          key={message.content.messageId}
          target={{ message, rowActions: actions }}
        >
          <Text>消息</Text>
        </MessageMenuTrigger>
      ))}
      <MessageMenuSheet
        sessionId="s"
        setMessages={(next) => setSessionMessages('s', next)}
        canDeleteAgentMessage={isStory}
        onResendMessage={resend}
        onSectionMedia={isStory ? jest.fn() : undefined}
      />
      <ActionSheetHost />
    </PaperProvider>
  );
}

/** Opens the menu of `message`, which replaces all other messages of the session. */
async function openMenu(message: ChatMessage, page?: Parameters<typeof Page>[0]): Promise<void> {
  await cleanup();
  setSessionMessages('s', [message]);
  await render(<Page {...page} />);
  await fireEvent(screen.getByText('消息'), 'longPress');
  await settle();
}

const readMenu = () =>
  screen
    .queryAllByRole('button')
    .map(({ props }) => props.accessibilityLabel)
    .filter((label) => label && !['关闭', '取消'].includes(label))
    .join(' ');

const voice = { canConvertAudio: true };

test.each<[string, string, ChatMessage, Parameters<typeof Page>[0]]>([
  ['a new message by the user', '复制 重新发送 撤回 删除本轮消息(1条)', own(stored), {}],
  [
    'a message by the user that is too old to recall',
    '复制 重新发送 删除本轮消息(1条)',
    own({ ...stored, createdAt: NOW - MESSAGE_RECALL_WINDOW_MS - 1 }),
    {},
  ],
  ['a message that is being sent', '复制', own({ isSending: true }), {}],
  ['a sent message that has not been fetched yet', '复制', own({ isSending: false }), {}],
  [
    'a message that could not be sent',
    '复制 重新发送 删除本轮消息(1条)',
    own({ sendError: '断网' }),
    {},
  ],
  ['a reply in a chat', '复制', reply(), {}],
  [
    'a reply in a story',
    '生图 生视频 复制 删除本轮消息(3条)',
    reply({ content: say(item('一'), image, item('三')) }),
    { isStory: true },
  ],
  [
    'a voice message with a hidden transcript',
    '转文字 复制 翻译成中文',
    reply(),
    { actions: { ...voice, canTranslate: true } },
  ],
  [
    'a voice message with a visible transcript and translation',
    '收起文字 复制 收起翻译',
    reply(),
    { actions: { ...voice, audioShown: true, hasTranslation: true } },
  ],
])('the menu of %s shows "%s"', async (_, expected, message, page) => {
  await openMenu(message, page);
  expect(readMenu()).toBe(expected);
});

test('uses the current state of the message while its menu is open', async () => {
  const requests = fakeServer(() => ({}));
  const message = own({ isSending: true });
  await openMenu(message);
  await settle(() => setSessionMessages('s', [{ ...message, ...stored, isSending: false }]));
  await press('删除本轮消息(1条)');
  expect(requests).toMatchObject([{ url: '/chat/deleteMessage', params: { messageIdFromDb: 7 } }]);
  expect(getSessionMessages('s')).toEqual([]);

  const content = say(item('你好'));
  for (const remaining of [
    [],
    [reply({ content: { ...content, contents: [], recalled_at: NOW } })],
  ]) {
    await openMenu(reply({ content }));
    await settle(() => setSessionMessages('s', remaining));
    expect(readMenu()).toBe('');
  }
});

test('updates the open menu when the actions of its row change', async () => {
  const message = reply();
  await openMenu(message, { actions: { canTranslate: true, isTranslating: true } });
  await screen.rerender(<Page actions={{ hasTranslation: true }} />);
  await settle();
  expect(readMenu()).toBe('复制 收起翻译');
});

test('removes a failed message locally and sends it again', async () => {
  const requests = fakeServer(() => ({}));
  const message = own({ sendError: '断网' });
  await openMenu(message);
  await press('重新发送');
  expect(resend).toHaveBeenCalledWith(message, expect.any(Function));
  expect(getSessionMessages('s')).toEqual([]);
  expect(requests).toEqual([]);
});

test("keeps a message that the server refuses to delete or recall, and doesn't resend it", async () => {
  fakeServer(() => ({ success: false, error: '服务器忙' }));
  resend.mockClear();
  const message = own(stored);
  for (const row of ['删除本轮消息(1条)', '撤回', '重新发送']) {
    await openMenu(message);
    await press(row);
    expect(getSessionMessages('s')).toEqual([message]);
  }
  expect(toasts).toEqual(expect.arrayContaining(['删除失败：服务器忙', '撤回失败：服务器忙']));
  expect(await resend.mock.results[0]?.value).toBe(false);
});

test('keeps the text if a recall fails, and removes a message that the server no longer has', async () => {
  fakeServer(({ url }) =>
    url === '/chat/getMessages' ? { data: { items: [] } } : { success: false, error: '断网' },
  );
  const message = own(stored);
  await openMenu(message);
  await press('撤回');
  expect(takeRecallReeditPayload(message.content.messageId)?.text).toBe('你好');
  await openMenu(message);
  await press('删除本轮消息(1条)');
  expect(getSessionMessages('s')).toEqual([]);
  expect(toasts.at(-1)).toBe('撤回失败：断网');
});

test('keeps the text of a recalled message for editing, but not its images', async () => {
  for (const [content, text] of [
    [say(item(' 你好 '), image, item('在吗')), '你好\n在吗'],
    [say(image), undefined],
  ] as const) {
    const recalled = { ...content, contents: [], recalled_at: NOW + 5 };
    fakeServer(() => ({ data: { content: recalled } }));
    await openMenu(own({ ...stored, content }));
    await press('撤回');
    expect(getSessionMessages('s')).toMatchObject([{ content: recalled, updatedAt: NOW + 5 }]);
    expect(takeRecallReeditPayload(content.messageId)?.text).toBe(text);
  }
});

test('reports the outcome of copying a message', async () => {
  const copyAndReadToast = async (message: ChatMessage) => {
    await openMenu(message);
    await press('复制');
    return toasts.at(-1);
  };
  const picture = reply({ content: say(image) });
  expect(await copyAndReadToast(reply())).toBe('已复制文本');
  expect(await copyAndReadToast(picture)).toBe('已复制图片');
  jest.spyOn(console, 'warn').mockReturnValue();
  jest.mocked(copyPicture).mockRejectedValue(new Error('404'));
  expect(await copyAndReadToast(picture)).toBe('图片无法写入剪贴板，已复制图片链接');
  expect(copyText).toHaveBeenLastCalledWith('https://pictures.test/a.png');
  jest.mocked(copyText).mockRejectedValue(new Error('denied'));
  expect(await copyAndReadToast(picture)).toBe('复制失败，请重试');
  const notice = { messageId: 'n', type: ChatMessageType.SystemNotice } as const;
  const content = { ...notice, level: 'info', message: '注意' } as const;
  expect(await copyAndReadToast({ displayRole: 'system', content })).toBe('该消息不支持复制');
});
