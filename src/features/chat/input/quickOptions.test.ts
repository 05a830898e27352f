import { MsgContentMaker } from '@/shared/chat/message-content';
import type { ChatDisplayRole, ChatMessage } from '@/shared/chat/message-list';
import { getQuickOptionsFromMessages } from './quickOptions';

const row = (displayRole: ChatDisplayRole, dialogue_choices?: string[]): ChatMessage => ({
  displayRole,
  content: MsgContentMaker.makeUserOrAgentByFront({ contents: [], dialogue_choices }),
});

test.each([
  ['the latest incoming ones', [row('to', ['旧']), row('to', [' 好 ', '', '嗯'])], ['好', '嗯'], 1],
  ['those from before the user’s own message', [row('to', ['好']), row('from')], ['好'], 0],
  ['older ones if the newer ones are blank', [row('to', ['好']), row('to', [' '])], ['好'], 0],
  ['never the user’s own', [row('from', ['好'])], [], -1],
])('suggestions are %s', (_name, messages, choices, index) => {
  expect(getQuickOptionsFromMessages(messages)).toEqual({
    dialogue_choices: choices,
    sourceMessageIndex: index,
    sourceMessageId: messages[index]?.content.messageId,
  });
});
