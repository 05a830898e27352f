import type { ContentItem, UserOrAgentContent } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { buildSkitMessageRows } from './buildSkitMessageRows';

const narration = (value: string): ContentItem => ({ type: 'narrator', value });

function said(
  messageId: string,
  fields: Partial<ChatMessage> = {},
  content: Partial<UserOrAgentContent> = {},
): ChatMessage {
  const type = 'user-or-agent:message' as const;
  const fullContent = {
    messageId,
    type,
    contents: [narration('雨停了。'), narration('灯亮了。')],
    ...content,
  };
  return { displayRole: 'to', messageIdFromDb: 1, ...fields, content: fullContent };
}

function notice(messageId: string): ChatMessage {
  const type = 'system:notice' as const;
  const content = { messageId, type, level: 'error' as const, message: '生成失败' };
  return { displayRole: 'system', messageIdFromDb: 2, content };
}

const keysOf = (
  messages: ChatMessage[],
  options: Partial<Parameters<typeof buildSkitMessageRows>[1]> = {},
) =>
  buildSkitMessageRows(messages, {
    isContentVisible: () => true,
    isMessagePlaying: () => false,
    hasSectionMedia: true,
    ...options,
  }).map(({ key }) => key);

test('adds a media row only to replies that the server has stored', () => {
  const messages = [
    said('story'),
    said('own', { displayRole: 'from' }),
    said('not stored', { messageIdFromDb: undefined }),
    said('recalled', {}, { recalled_at: 1 }),
    said('blank', {}, { contents: [narration(' \n')] }),
    said('local:chat-billing-insufficient', { messageIdFromDb: undefined }),
  ];
  const rows = [
    'story:0',
    'story:1',
    'story:media',
    'own:0',
    'own:1',
    'not stored:0',
    'not stored:1',
  ];
  expect(keysOf(messages)).toEqual([...rows, 'recalled', 'local:chat-billing-insufficient']);
  expect(keysOf(messages.slice(0, 1), { hasSectionMedia: false })).toEqual(['story:0', 'story:1']);
});

test('adds no media row while a reply is being typed, and no rows for a queued reply', () => {
  const isContentVisible = ({ content }: ChatMessage, index: number) =>
    content.messageId === 'typed' && index === 0;
  const isMessagePlaying = ({ content }: ChatMessage) => content.messageId === 'typed';
  const messages = [said('typed'), said('waiting')];
  expect(keysOf(messages, { isContentVisible, isMessagePlaying })).toEqual(['typed:0']);
});

test('hides a notice once the story has continued', () => {
  const messages = [notice('old'), said('own', { displayRole: 'from' }), notice('a'), notice('b')];
  expect(keysOf(messages)).toEqual(['own:0', 'own:1', 'a', 'b']);
});
