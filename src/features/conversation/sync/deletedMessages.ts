import { dropUnsentMessage, keepUnsentMessage } from '@/features/sessions/stores/unsentMessages';
import { isRefused } from '@/platform/server/ApiClientError';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import type { ServerChatMessage } from '@/shared/chat/message-list';
import { apiChatDeleteMessage, apiChatRecallMessage } from '../api';

/** How long after its deletion a failed message may still reach the server. */
const MAX_DELIVERY_MS = 24 * 3600 * 1000;

/**
 * Deleted messages by id. The value is true if the message must also be deleted on the server as
 * soon as it turns up there.
 */
const mustDeleteById = new Map<string, boolean>();

registerUserScopedReset(() => mustDeleteById.clear());

/** Keeps deleted messages from reappearing when a page from the server still contains them. */
export const deletedMessages = {
  add(sessionId: string, messageId: string, { isUnsent }: { isUnsent: boolean }): void {
    mustDeleteById.set(messageId, isUnsent);
    if (isUnsent) keepUnsentMessage(sessionId, messageId, { deletedAt: Date.now() });
  },

  /** Called before a message is sent, because a retry may reuse the id of a deleted message. */
  remove(messageId: string): void {
    mustDeleteById.delete(messageId);
  },

  restore(sessionId: string, messageId: string, deletedAt: number): void {
    if (Date.now() - deletedAt > MAX_DELIVERY_MS) dropUnsentMessage(sessionId, messageId);
    else if (!mustDeleteById.has(messageId)) mustDeleteById.set(messageId, true);
  },

  /**
   * Removes deleted messages from a page. A message that seemed to have failed but did arrive is
   * also deleted on the server.
   */
  filterOut(sessionId: string, rows: readonly ServerChatMessage[]): ServerChatMessage[] {
    return rows.filter((row) => {
      const mustDelete = mustDeleteById.get(row.content.messageId);
      if (mustDelete) void deleteAtServer(sessionId, row);
      return mustDelete === undefined;
    });
  },
};

async function deleteAtServer(
  sessionId: string,
  { messageIdFromDb, content: { messageId } }: ServerChatMessage,
): Promise<void> {
  mustDeleteById.set(messageId, false);
  try {
    const params = { sessionId, messageIdFromDb };
    // Recalls the message first, so that the recipient doesn't keep it. Old messages can't be
    // recalled, so a refusal is ignored.
    await apiChatRecallMessage({ params }, { silentError: true }).catch((error) => {
      if (!isRefused(error)) throw error;
    });
    await apiChatDeleteMessage({ params }, { silentError: true });
    dropUnsentMessage(sessionId, messageId);
  } catch {
    // Retries with the next page that contains the message.
    if (mustDeleteById.has(messageId)) mustDeleteById.set(messageId, true);
  }
}
