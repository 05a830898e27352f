import { render } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import type { ContentItem } from '@/shared/chat/message-content';
import type { ChatDisplayRole, ChatMessage } from '@/shared/chat/message-list';
import { describeMessage } from './describeMessage';
import { MessageAnnouncer } from './MessageAnnouncer';

let mockIsFocused = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }));

const message = (id: string, contents: ContentItem[], displayRole: ChatDisplayRole = 'to') =>
  ({
    displayRole,
    content: { messageId: id, type: 'user-or-agent:message', contents },
    messageIdFromDb: id,
  }) satisfies ChatMessage;
const said = (id: string, displayRole?: ChatDisplayRole) =>
  message(id, [{ type: 'text', value: id }], displayRole);

test("announces each new reply once, but neither the history nor the user's own messages", async () => {
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibility').mockReturnValue();
  const show = (messages: ChatMessage[], isFresh = true) => (
    <MessageAnnouncer messages={messages} isFresh={isFresh} speaker="阿初" />
  );
  const { rerender } = await render(show([said('旧')], false));
  const steps: [ids: string[], isFresh: boolean, isFocused: boolean, announced: string[]][] = [
    [['旧', '新页'], false, true, []],
    [['旧', '新页', '同时'], true, true, []],
    [['更早', '旧', '新页', '同时'], true, true, []],
    [['更早', '旧', '新页', '同时', '我'], true, true, []],
    [['更早', '旧', '新页', '同时', '我', '一', '二'], true, true, ['阿初：一\n阿初：二']],
    [['旧', '新页', '同时', '我', '一', '二'], true, true, []],
    [['同时', '我', '一', '二', '三'], true, false, []],
    [['同时', '我', '一', '二', '三'], true, true, ['阿初：三']],
  ];
  for (const [ids, isFresh, isFocused, announced] of steps) {
    announce.mockClear();
    mockIsFocused = isFocused;
    const messages = ids.map((id) => said(id, id === '我' ? 'from' : 'to'));
    await rerender(show(messages, isFresh));
    expect(announce.mock.calls.flat()).toEqual(announced);
  }
});

test.each<[contents: ContentItem[], speaker: string | undefined, expected: string]>([
  [
    [
      { type: 'text', value: '看' },
      { type: 'sticker', value: 'STICKER-1', $sourceUrl: '/a.png' },
      { type: 'image', value: '/b.png' },
      { type: 'image', value: ' ' },
      { type: 'video', value: '/c.mp4' },
    ],
    '阿初',
    '阿初：看\n表情\n图片\n视频',
  ],
  [
    [
      { type: 'narrator', value: '雨停了。' },
      { type: 'text', value: '走吧。', character: '林晚' },
      { type: 'text', value: '好。', character: '沈砚' },
      { type: 'audio', value: '等等' },
    ],
    undefined,
    '旁白：雨停了。\n林晚：走吧。\n沈砚：好。\n[语音] 等等',
  ],
])('reads out the whole message with its speakers: %#', (contents, speaker, expected) => {
  expect(describeMessage(message('m', contents), speaker)).toBe(expected);
});
