import {
  isLocalBillingNotice,
  isVisibleMessage,
  type UserOrAgentContent,
} from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';

type StoryMessage = ChatMessage & { content: UserOrAgentContent };

/** Returns the latest visible message of the story. */
export function findLatestStoryMessage(messages: readonly ChatMessage[]): StoryMessage | undefined {
  return messages.findLast(
    (row): row is StoryMessage =>
      row.displayRole === 'to' && isVisibleMessage(row.content) && !isLocalBillingNotice(row),
  );
}

/** Returns the choices of the latest message. Those of older messages no longer apply. */
export function findLatestStoryChoices(
  messages: readonly ChatMessage[],
): Pick<UserOrAgentContent, 'messageId' | 'direction_choices' | 'dialogue_choices'> | undefined {
  return findLatestStoryMessage(messages)?.content;
}
