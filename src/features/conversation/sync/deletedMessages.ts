import { dropUnsentMessage, keepUnsentMessage } from '@/features/sessions/stores/unsentMessages';
import { isRefused } from '@/platform/server/ApiClientError';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import type { ServerChatMessage } from '@/shared/chat/message-list';
import { apiChatDeleteMessage, apiChatRecallMessage } from '../api';

/** How long a deleted message may still turn up on the server. Later, it counts as never sent. */
const MAX_DELIVERY_MS = 24 * 3600 * 1000;

/** The messages that the user deleted, by id. True if one may have reached the server unnoticed. */
const deleted = new Map<string, boolean>();

registerUserScopedReset(() => deleted.clear());

/** Keeps deleted messages from reappearing with pages that still contain them. */
export const deletedMessages = {
  add(sessionId: string, messageId: string, { isUnsent }: { isUnsent: boolean }): void {
    deleted.set(messageId, isUnsent);
    if (isUnsent) keepUnsentMessage(sessionId, messageId, { deletedAt: Date.now() });
  },

  /** Called when a message is sent again. */
  remove(messageId: string): void {
    deleted.delete(messageId);
  },

  restore(sessionId: string, messageId: string, deletedAt: number): void {
    if (Date.now() - deletedAt > MAX_DELIVERY_MS) dropUnsentMessage(sessionId, messageId);
    else if (!deleted.has(messageId)) deleted.set(messageId, true);
  },

  /**
   * Removes deleted messages from a page. A message that seemed to have failed but did arrive is
   * also deleted on the server.
   */
  filterOut(sessionId: string, rows: readonly ServerChatMessage[]): ServerChatMessage[] {
    return rows.filter((row) => {
      const isAtServer = deleted.get(row.content.messageId);
      if (isAtServer) void deleteAtServer(sessionId, row);
      return isAtServer === undefined;
    });
  },
};

async function deleteAtServer(
  sessionId: string,
  { messageIdFromDb, content: { messageId } }: ServerChatMessage,
): Promise<void> {
  deleted.set(messageId, false);
  try {
    const params = { sessionId, messageIdFromDb };
    // Recalls the message first, so that the recipient doesn't keep it. Old ones can't be recalled.
    await apiChatRecallMessage({ params }, { silentError: true }).catch((error) => {
      if (!isRefused(error)) throw error;
    });
    await apiChatDeleteMessage({ params }, { silentError: true });
    dropUnsentMessage(sessionId, messageId);
  } catch {
    // Retries with the next page that contains the message.
    if (deleted.has(messageId)) deleted.set(messageId, true);
  }
}
