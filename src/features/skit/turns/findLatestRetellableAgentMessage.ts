import { isLocalBillingNotice, isUserFacingMessage } from '@/shared/chat/message-content';
import { type ChatMessage, isStored } from '@/shared/chat/message-list';

/** As many as a story must show before it can be retold. */
const MIN_MESSAGES = 2;

/** What a retelling would replace: the end of the story, unless there is nothing but its opening. */
export function findLatestRetellableAgentMessage(
  messages: readonly ChatMessage[],
): ChatMessage | undefined {
  const told = messages.filter(
    (row) => isUserFacingMessage(row.content) && !isLocalBillingNotice(row),
  );
  const last = told.at(-1);
  return last && told.length >= MIN_MESSAGES && isStored(last) ? last : undefined;
}
