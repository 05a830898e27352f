import {
  ChatMessageType,
  type ContentItem,
  SystemDirective,
  type UserOrAgentContent,
} from '@/shared/chat/message-content';
import type { ChatDisplayRole, ChatMessage } from '@/shared/chat/message-list';
import { buildMessageListItems } from './buildMessageListItems';

const START = new Date(2025, 4, 6, 12, 0).getTime();
const text = (value: string): ContentItem => ({ type: 'text', value });

function said(
  messageId: string,
  displayRole: ChatDisplayRole = 'to',
  fields: Partial<UserOrAgentContent> = {},
): ChatMessage {
  const type = ChatMessageType.UserOrAgentMessage;
  const content = { messageId, type, contents: [text('嗯')], ...fields };
  return { displayRole, createdAt: START, content };
}

const system = (content: ChatMessage['content'], displayRole: ChatDisplayRole): ChatMessage => ({
  displayRole,
  createdAt: START,
  content,
});

const idsOf = (...args: Parameters<typeof buildMessageListItems>) =>
  buildMessageListItems(...args).map(({ id }) => id);

test('gives each item its own row, whose id stays the same when history loads above', () => {
  const reply = said('b', 'from', { contents: [text('一'), text('二')] });
  const recalled = said('c', 'to', { contents: [], recalled_at: START });
  const rows = idsOf([reply, recalled]);
  expect(rows).toEqual(['time:b', 'b:0', 'b:1', 'c']);
  expect(idsOf([said('a'), reply, recalled])).toEqual(expect.arrayContaining(rows.slice(1)));
});

test('leaves out hidden and empty messages, and their time dividers', () => {
  const skillReturn = { type: ChatMessageType.SystemSkillReturn, skillId: 's', output: 1 };
  const directive = { type: ChatMessageType.SystemDirective, directive: SystemDirective.Idle };
  const notice = { type: ChatMessageType.SystemNotice, level: 'info', message: '…' } as const;
  const messages = [
    system({ messageId: 'return', ...skillReturn }, 'from'),
    system({ messageId: 'directive', ...directive }, 'system'),
    system({ messageId: 'old notice', ...notice }, 'system'),
    said('empty', 'to', { contents: [] }),
    said('blank', 'to', { contents: [text(' '), { type: 'image', value: '' }] }),
    said('unknown', 'to', { contents: [{ type: 'hologram' as 'text', value: '…' }] }),
    said('skill', 'to', { contents: [], execute: { skillId: 'draw' } }),
    said('shown', 'to', { contents: [text('嗯'), text('\n'), { type: 'audio', value: '' }] }),
    system({ messageId: 'notice', ...notice }, 'system'),
  ];
  expect(idsOf(messages)).toEqual(['time:shown', 'shown:0', 'shown:2', 'notice']);
  expect(idsOf(messages, { showSkillExecute: true })).toContain('skill');
});

test('leaves out items that are still waiting to be typed out', () => {
  const messages = [said('a', 'to', { contents: [text('一'), text('二')] }), said('b')];
  const isContentVisible = ({ content }: ChatMessage, index: number) =>
    content.messageId === 'a' && index === 0;
  expect(idsOf(messages, { isContentVisible })).toEqual(['time:a', 'a:0']);
});
