import {
  CHAT_PARENTHETICAL_TEXT_PATTERN,
  type ChatMessageContent,
  isRecalledMessage,
  isSupersededSystemNotice,
  isUserFacingMessage,
  isVisibleMessage,
  MsgContentMaker,
  type UserOrAgentContent,
} from './message-content';

const ITEM = { type: 'text', value: '你好' } as const;

beforeEach(() => jest.useFakeTimers({ now: Date.UTC(2024, 0, 1, 16, 30) }));
afterEach(() => jest.useRealTimers());

test('a message from the composer gets a front id and no time', () => {
  expect(MsgContentMaker.makeUserOrAgentByFront({ contents: [ITEM] })).toStrictEqual({
    messageId: expect.stringMatching(/^front:[\w-]{21}$/),
    type: 'user-or-agent:message',
    contents: [ITEM],
  });
});

test('a model cannot choose the id, type or time of its message', () => {
  const produced = {
    messageId: 'front:chosen',
    type: 'system:notice',
    datetime: '1999-01-01 00:00:00',
    contents: [ITEM],
  };
  expect(MsgContentMaker.makeUserOrAgentByLLM(produced)).toStrictEqual({
    messageId: expect.stringMatching(/^backend:[\w-]{21}$/),
    type: 'user-or-agent:message',
    datetime: '2024-01-02 00:30:00',
    contents: [ITEM],
  });
});

test('the low-energy notice has a fixed id and a time', () => {
  expect(MsgContentMaker.makeUserOrAgentBillingInsufficient('能量不足')).toStrictEqual({
    messageId: 'local:chat-billing-insufficient',
    type: 'user-or-agent:message',
    datetime: '2024-01-02 00:30:00',
    contents: [{ type: 'text', value: '能量不足' }],
  });
});

test('a recall empties a message and keeps its section media', () => {
  const message: UserOrAgentContent = {
    messageId: 'backend:1',
    type: 'user-or-agent:message',
    contents: [ITEM],
    execute: { skillId: 'draw' },
    direction_choices: ['回家'],
    dialogue_choices: ['好'],
    planTask: {},
    section_medias: [],
    skit_input_type: 'dialogue',
  };
  expect(MsgContentMaker.applyRecall(message, 0)).toStrictEqual({
    messageId: 'backend:1',
    type: 'user-or-agent:message',
    contents: [],
    section_medias: [],
    skit_input_type: 'dialogue',
    recalled_at: 0,
  });
});

const message = (fields: Partial<UserOrAgentContent>): ChatMessageContent => ({
  messageId: 'backend:1',
  type: 'user-or-agent:message',
  ...fields,
});
const NOTICE = MsgContentMaker.makeSystemNotice({ level: 'info', message: '提示' });
const ENERGY_NOTICE = MsgContentMaker.makeUserOrAgentBillingInsufficient('能量不足');
const DIRECTIVE = MsgContentMaker.makeSystemDirective({ directive: 'idle' });
const VISIBLE = message({ contents: [ITEM], recalled_at: null });
const RECALLED = message({ contents: [ITEM], recalled_at: 0 });

test.each([
  ['a message with items', VISIBLE, { visible: true, recalled: false, userFacing: true }],
  ['a message recalled at 0', RECALLED, { visible: false, recalled: true, userFacing: false }],
  [
    'a message with an empty list',
    message({ contents: [] }),
    { visible: false, recalled: false, userFacing: false },
  ],
  ['a message without a list', message({}), { visible: false, recalled: false, userFacing: false }],
  ['a notice', NOTICE, { visible: false, recalled: false, userFacing: true }],
  ['a directive', DIRECTIVE, { visible: false, recalled: false, userFacing: false }],
])('resolves the visibility of %s', (_, content, expected) => {
  expect({
    visible: isVisibleMessage(content),
    recalled: isRecalledMessage(content),
    userFacing: isUserFacingMessage(content),
  }).toEqual(expected);
});

test.each([
  ['nothing visible after it', [NOTICE, RECALLED, NOTICE, DIRECTIVE], 0, false],
  ['a visible message far after it', [NOTICE, RECALLED, NOTICE, VISIBLE], 0, true],
  ['a visible message before it only', [VISIBLE, NOTICE], 1, false],
  ['only the energy notice after it', [NOTICE, ENERGY_NOTICE], 0, false],
  ['no notice at the index', [VISIBLE, VISIBLE], 0, false],
  ['no row at the index', [NOTICE, VISIBLE], 5, false],
])('decides whether a notice is superseded: %s', (_, contents, index, expected) => {
  const rows = contents.map((content) => ({ content }));
  expect(isSupersededSystemNotice(rows, index)).toBe(expected);
});

test('matches text between brackets of the same kind, without nested brackets', () => {
  const text = '(笑)你好（挥手）(不配）(外(内)外)';
  expect(text.match(CHAT_PARENTHETICAL_TEXT_PATTERN)).toEqual(['(笑)', '（挥手）', '(内)']);
  const answers = [1, 2, 3].map(() => CHAT_PARENTHETICAL_TEXT_PATTERN.test('(笑)'));
  expect(answers).toEqual([true, true, true]);
});
