import { type ChatMessage, isStored } from '@/shared/chat/message-list';

/** Whether the message failed to send. It may still reach the server later. */
export function isFailedSend(row: ChatMessage): boolean {
  return !isStored(row) && !row.isSending && row.sendError != null;
}
