import type { ChatMessage } from '@/shared/chat/message-list';
import { trimTextList } from '@/shared/util/text';

export type QuickOptionsSource = {
  dialogue_choices: string[];
  sourceMessageIndex: number;
  sourceMessageId?: string;
};

/** Returns the suggested replies of the newest incoming message that has any. */
export function getQuickOptionsFromMessages(messages: readonly ChatMessage[]): QuickOptionsSource {
  for (let index = messages.length - 1; index >= 0; index--) {
    const row = messages[index];
    if (row?.displayRole !== 'to' || !('dialogue_choices' in row.content)) continue;
    const dialogue_choices = trimTextList(row.content.dialogue_choices);
    if (dialogue_choices.length > 0) {
      return {
        dialogue_choices,
        sourceMessageIndex: index,
        sourceMessageId: row.content.messageId,
      };
    }
  }
  return { dialogue_choices: [], sourceMessageIndex: -1 };
}
