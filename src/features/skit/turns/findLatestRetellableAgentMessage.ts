import {
  isLocalBillingNotice,
  isUserFacingMessage,
  SKIT_RETELL_MIN_MESSAGES,
} from '@/shared/chat/message-content';
import { type ChatMessage, isStored } from '@/shared/chat/message-list';

/** What a retelling would replace: the end of the story, unless there is nothing but its opening. */
export function findLatestRetellableAgentMessage(
  messages: readonly ChatMessage[],
): ChatMessage | undefined {
  const told = messages.filter(
    (row) => isUserFacingMessage(row.content) && !isLocalBillingNotice(row),
  );
  const last = told.at(-1);
  return last && told.length >= SKIT_RETELL_MIN_MESSAGES && isStored(last) ? last : undefined;
}
