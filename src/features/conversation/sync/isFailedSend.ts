import { type ChatMessage, isStored } from '@/shared/chat/message-list';

/** Such a row stands on this device alone. */
export function isFailedSend(row: ChatMessage): boolean {
  return !isStored(row) && !row.isSending && row.sendError != null;
}
