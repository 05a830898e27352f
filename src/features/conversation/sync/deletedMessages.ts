import { dropUnsentMessage, keepUnsentMessage } from '@/features/sessions/stores/unsentMessages';
import { isRefused } from '@/platform/server/ApiClientError';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import type { ServerChatMessage } from '@/shared/chat/message-list';
import { apiChatDeleteMessage, apiChatRecallMessage } from '../api';

/** A message that has not turned up after so long never left the device. */
const LONGEST_WAY_MS = 24 * 3600 * 1000;

/** What the user deleted, by message id; true while the server may have it without our knowing. */
const deleted = new Map<string, boolean>();

registerUserScopedReset(() => deleted.clear());

/** Deleted stays deleted: pages that are on their way, or come later, may still hold it. */
export const deletedMessages = {
  add(sessionId: string, messageId: string, { isUnsent }: { isUnsent: boolean }): void {
    deleted.set(messageId, isUnsent);
    if (isUnsent) keepUnsentMessage(sessionId, messageId, { deletedAt: Date.now() });
  },

  /** For a message that is sent again. */
  remove(messageId: string): void {
    deleted.delete(messageId);
  },

  restore(sessionId: string, messageId: string, deletedAt: number): void {
    if (Date.now() - deletedAt > LONGEST_WAY_MS) dropUnsentMessage(sessionId, messageId);
    else if (!deleted.has(messageId)) deleted.set(messageId, true);
  },

  /** Leaves them out of a page. One that seemed to have failed, but arrived, goes there too. */
  leaveOut(sessionId: string, rows: readonly ServerChatMessage[]): ServerChatMessage[] {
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
    // The other person has it by now, and keeps only what is too old to be recalled.
    await apiChatRecallMessage({ params }, { silentError: true }).catch((error) => {
      if (!isRefused(error)) throw error;
    });
    await apiChatDeleteMessage({ params }, { silentError: true });
    dropUnsentMessage(sessionId, messageId);
  } catch {
    // The next page that has it tries again.
    if (deleted.has(messageId)) deleted.set(messageId, true);
  }
}
