import { type ChatMessage, isStored } from '@/shared/chat/message-list';

/** Whether the message exists only on this device, because sending it failed. */
export function isFailedSend(row: ChatMessage): boolean {
  return !isStored(row) && !row.isSending && row.sendError != null;
}
