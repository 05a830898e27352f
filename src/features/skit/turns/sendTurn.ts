import { sendMessage } from '@/features/conversation/sync/sendMessage';
import { watchSessionMessages } from '@/features/conversation/sync/sessionMessages';
import { isStored } from '@/shared/chat/message-list';
import { PromiseDefer } from '@/shared/util/promise-defer';

type Sending = Parameters<typeof sendMessage>[0] & { message: { messageId: string } };

/**
 * Resolves as soon as the turn is known to be on the server. On a slow connection, a poll can
 * return the turn, or even the story's reply, before the response to the request arrives.
 */
export async function sendTurn(sending: Sending): Promise<void> {
  const { sessionId, message } = sending;
  const arrival = new PromiseDefer<void>();
  const stopWatching = watchSessionMessages(sessionId, (messages) => {
    const isThisTurn = (row: (typeof messages)[number]) =>
      row.content.messageId === message.messageId;
    if (messages.some((row) => isThisTurn(row) && isStored(row))) arrival.resolve();
  });
  try {
    await Promise.race([sendMessage(sending), arrival.promise]);
  } finally {
    stopWatching();
  }
}
