import {
  isLocalBillingNotice,
  isUserFacingMessage,
  SKIT_RETELL_MIN_MESSAGES,
} from '@/shared/chat/message-content';
import { type ChatMessage, isStored } from '@/shared/chat/message-list';

/**
 * Returns the last message if the end of the story can be retold. A story that has only its opening
 * can't.
 */
export function findLatestRetellableAgentMessage(
  messages: readonly ChatMessage[],
): ChatMessage | undefined {
  const visible = messages.filter(
    (row) => isUserFacingMessage(row.content) && !isLocalBillingNotice(row),
  );
  const last = visible.at(-1);
  return last && visible.length >= SKIT_RETELL_MIN_MESSAGES && isStored(last) ? last : undefined;
}
