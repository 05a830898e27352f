import { isFailedSend } from '@/features/conversation/sync/isFailedSend';
import type { ChatSendOptions } from '@/features/conversation/types';
import { type ContentItem, getContentItems } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';

const serialize = (items: readonly ContentItem[]) =>
  JSON.stringify(items.map(({ type, value }) => [type, value]));

/**
 * Finds a failed attempt to send the same turn, so that a retry replaces it instead of adding a
 * second message. `failedId` is the message id of the last attempt that seemed to fail, although it
 * may have reached the server.
 */
export function findFailedAttempt(
  messages: readonly ChatMessage[],
  { contents }: ChatSendOptions,
  failedId: string | undefined,
): ChatMessage | undefined {
  return messages.findLast(
    (row) =>
      (isFailedSend(row) || row.content.messageId === failedId) &&
      serialize(getContentItems(row.content)) === serialize(contents),
  );
}
