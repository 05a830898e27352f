import { MsgContentMaker } from '@/shared/chat/message-content';
import type { ChatDisplayRole, ChatMessage } from '@/shared/chat/message-list';
import { getQuickOptionsFromMessages } from './quickOptions';

const row = (displayRole: ChatDisplayRole, dialogue_choices?: string[]): ChatMessage => ({
  displayRole,
  content: MsgContentMaker.makeUserOrAgentByFront({ contents: [], dialogue_choices }),
});

test.each([
  ['the newest reply', [row('to', ['旧']), row('to', [' 好 ', '', '嗯'])], ['好', '嗯'], 1],
  ["the last reply before the user's message", [row('to', ['好']), row('from')], ['好'], 0],
  ['an older reply if the newer one has none', [row('to', ['好']), row('to', [' '])], ['好'], 0],
  ['incoming messages only', [row('from', ['好'])], [], -1],
])('takes suggestions from %s', (_name, messages, choices, index) => {
  expect(getQuickOptionsFromMessages(messages)).toEqual({
    dialogue_choices: choices,
    sourceMessageIndex: index,
    sourceMessageId: messages[index]?.content.messageId,
  });
});
