import { trackReport } from '@/platform/analytics/track';
import { isSignedOutError } from '@/platform/server/ApiClientError';
import { createWriteQueue } from '@/platform/server/createWriteQueue';
import { AnalyticsEventName } from '@/shared/analytics/events';
import { MsgContentMaker } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import type { ChatSendReply } from '@/shared/chat/records';
import { sleep } from '@/shared/util/timing';
import { apiChatSendMessage } from '../api';
import type { ChatSendOptions } from '../types';
import { deletedMessages } from './deletedMessages';
import { fetchMessagesImmediate } from './fetchMessagesImmediate';
import { getSessionMessages, setSessionMessages } from './sessionMessages';

const DELIVERY_CHECK_MS = 3000;

/**
 * A message waits up to 5 seconds for the previous one of its session, because simultaneous
 * requests can arrive out of order on a poor connection.
 */
const queueWrite = createWriteQueue<string>({ maxWaitMs: 5000 });

/**
 * Shows a message at once and sends it. A failed request counts as a success if the message turns
 * out to be on the server.
 */
export async function sendMessage({
  sessionId,
  toUserId,
  message,
}: {
  sessionId: string;
  toUserId?: string;
  message: ChatSendOptions;
}): Promise<void> {
  const content = MsgContentMaker.makeUserOrAgentByFront(message);
  const isPendingRow = (row: ChatMessage) =>
    row.isSending === true && row.content.messageId === content.messageId;
  const settle = (outcome: Partial<ChatMessage>) =>
    setSessionMessages(sessionId, (rows) =>
      rows.map((row) => (isPendingRow(row) ? { ...row, isSending: false, ...outcome } : row)),
    );

  deletedMessages.remove(content.messageId);
  setSessionMessages(sessionId, (rows) => {
    // If the device's clock is behind, the row would otherwise appear above the message that it
    // answers.
    const createdAt = Math.max(Date.now(), Number(rows.at(-1)?.createdAt ?? 0) + 1);
    return [...rows, { displayRole: 'from', content, createdAt, isSending: true }];
  });

  let reply: ChatSendReply | null;
  try {
    reply = await queueWrite(sessionId, () =>
      apiChatSendMessage({ bodyParams: { sessionId, content } }),
    );
  } catch (error) {
    if (isSignedOutError(error)) throw error; // the message is kept for this user's next sign-in
    // Often only the response was lost. The latest page then contains the message and replaces the
    // pending row.
    const latest = { direction: 'historyCursor' } as const;
    const check = fetchMessagesImmediate(sessionId, latest, { silentError: true });
    await Promise.race([check, sleep(DELIVERY_CHECK_MS)]);
    if (!getSessionMessages(sessionId).some(isPendingRow)) return;
    settle({ sendError: error instanceof Error ? error.message : String(error) });
    throw error;
  }
  settle(reply?.content ? { content: reply.content, createdAt: reply.createdAt } : {});
  trackReport({
    event: AnalyticsEventName.ChatMessageSend,
    extra: toUserId ? { to_user_id: toUserId } : undefined,
  });
}
