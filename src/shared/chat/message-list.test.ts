import { type ChatMessageContent, MsgContentMaker } from './message-content';
import {
  appendNewMessages,
  buildPollLatestMessagesLoadOpts,
  type ChatMessage,
  canRecallChatMessage,
  canShowDeleteInChatList,
  extractRecallReeditText,
  toChatMessage,
} from './message-list';

function contentOf(messageId: string): ChatMessageContent {
  return {
    messageId,
    type: 'user-or-agent:message',
    contents: [{ type: 'text', value: messageId }],
  };
}

function row(messageId: string, fields: Partial<ChatMessage> = {}): ChatMessage {
  return { displayRole: 'from', content: contentOf(messageId), ...fields };
}

const billingNotice: ChatMessage = {
  displayRole: 'to',
  content: MsgContentMaker.makeUserOrAgentBillingInsufficient('能量不足'),
  createdAt: 5000,
};

test.each([
  ['own message, id as a number', contentOf('a'), 7, '7', 'from'],
  ['signed out', contentOf('a'), 7, '', 'to'],
  [
    "the counterpart's skill return",
    MsgContentMaker.makeSystemSkillReturn({ skillId: 'draw', output: null }),
    8,
    '7',
    'from',
  ],
  [
    'a notice',
    MsgContentMaker.makeSystemNotice({ level: 'info', message: '提示' }),
    7,
    '7',
    'system',
  ],
])('resolves the role of a row: %s', (_, content, from_user_id, currentUserId, displayRole) => {
  const stored = { messageIdFromDb: 1, from_user_id, content, created_at: 10, updated_at: 20 };
  expect(toChatMessage(stored, currentUserId)).toStrictEqual({
    displayRole,
    content,
    createdAt: 10,
    updatedAt: 20,
    messageIdFromDb: 1,
  });
});

test.each([
  ['an empty list', [], { direction: 'historyCursor' }],
  [
    'only rows made on the device',
    [row('a', { createdAt: 9000 }), billingNotice],
    { direction: 'historyCursor' },
  ],
  [
    'a stored row that was recalled later',
    [
      row('a', { messageIdFromDb: 1, createdAt: 1000, updatedAt: 5000 }),
      row('b', { messageIdFromDb: 2, createdAt: 2000 }),
      row('c', { createdAt: 9000 }),
    ],
    { direction: 'newMessageCursor', newMessageCursor: 5000 },
  ],
])('returns the options of the next poll for %s', (_, messages, expected) => {
  expect(buildPollLatestMessagesLoadOpts(messages)).toEqual(expected);
});

describe('merging new rows', () => {
  test('a row from the server replaces the local row, but the send error is kept', () => {
    const current = [
      row('sending', { createdAt: 1, isSending: true }),
      row('failed', { createdAt: 2, isSending: true, sendError: '网络错误' }),
    ];
    const incoming = [
      row('failed', { createdAt: 2, messageIdFromDb: 2 }),
      row('sending', { createdAt: 1, messageIdFromDb: 1 }),
    ];
    expect(appendNewMessages(current, incoming)).toStrictEqual([
      row('sending', { createdAt: 1, messageIdFromDb: 1 }),
      row('failed', { createdAt: 2, messageIdFromDb: 2, sendError: '网络错误', isSending: false }),
    ]);
  });

  test('sorts rows by time, then existing rows before new ones, with the low-energy notice last', () => {
    const current = [row('a', { createdAt: 10 }), row('b', { createdAt: 20 }), billingNotice];
    const incoming = [
      row('newest', { createdAt: 9000 }),
      row('same time', { createdAt: 10 }),
      row('no time'),
    ];
    const ids = appendNewMessages(current, incoming).map(({ content }) => content.messageId);
    expect(ids).toEqual([
      'no time',
      'a',
      'same time',
      'b',
      'newest',
      'local:chat-billing-insufficient',
    ]);
  });
});

const STORED = { messageIdFromDb: 1 };

test.each<[string, ChatMessage, boolean, boolean]>([
  ['own, sending', row('a', { isSending: true }), false, true],
  ['own, stored', row('a', STORED), false, true],
  ['own, failed', row('a', { sendError: '网络错误' }), true, false],
  ["agent's, allowed", row('a', { ...STORED, displayRole: 'to' }), true, true],
  ["agent's, not allowed", row('a', { ...STORED, displayRole: 'to' }), false, false],
  ["agent's, not stored", row('a', { displayRole: 'to' }), true, false],
  ['system, stored', row('a', { ...STORED, displayRole: 'system' }), false, true],
  ['no message id', row('', STORED), true, false],
  ['energy notice', { ...billingNotice, ...STORED }, true, false],
])('decides whether to offer deletion: %s', (_, message, canDeleteAgentMessage, expected) => {
  expect(canShowDeleteInChatList(message, { canDeleteAgentMessage })).toBe(expected);
});

test.each<[string, Partial<ChatMessage>, boolean]>([
  ['one hour old', {}, true],
  ['one millisecond older', { createdAt: 999 }, false],
  ['without a time', { createdAt: 0 }, false],
  ['not stored', { messageIdFromDb: undefined }, false],
  ['sending', { isSending: true }, false],
  ["the counterpart's", { displayRole: 'to' }, false],
  ['recalled', { content: { ...contentOf('a'), recalled_at: 0 } as ChatMessageContent }, false],
])('decides whether to offer a recall: %s', (_, fields, expected) => {
  const message = row('a', { ...STORED, createdAt: 1000, ...fields });
  expect(canRecallChatMessage(message, { now: 3_601_000 })).toBe(expected);
});

test('a recall returns the written texts, one per line', () => {
  const image = { type: 'image', value: 'a.png' } as const;
  const content = MsgContentMaker.makeUserOrAgentByFront({
    contents: [
      { type: 'text', value: ' 你好 ' },
      image,
      { type: 'narrator', value: ' ' },
      { type: 'user-command', value: '下雨了' },
    ],
  });
  expect(extractRecallReeditText(content)).toBe('你好\n下雨了');
  expect(extractRecallReeditText({ ...content, contents: [image] })).toBe('');
});
