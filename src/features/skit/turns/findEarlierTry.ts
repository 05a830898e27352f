import { isFailedSend } from '@/features/conversation/sync/isFailedSend';
import type { ChatSendOptions } from '@/features/conversation/types';
import { type ContentItem, getContentItems } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';

const read = (items: readonly ContentItem[]) =>
  JSON.stringify(items.map(({ type, value }) => [type, value]));

/**
 * The same turn, when its sending has failed or, as `failedId` tells, seemed to have failed: whoever
 * makes it again wants it to go out, not to stand twice.
 */
export function findEarlierTry(
  messages: readonly ChatMessage[],
  { contents }: ChatSendOptions,
  failedId: string | undefined,
): ChatMessage | undefined {
  return messages.findLast(
    (row) =>
      (isFailedSend(row) || row.content.messageId === failedId) &&
      read(getContentItems(row.content)) === read(contents),
  );
}
