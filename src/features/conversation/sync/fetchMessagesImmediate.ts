import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { isSignedInUser, useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { isStored, type MessageLoadOpts, toChatMessage } from '@/shared/chat/message-list';
import type { ChatMessagesPage } from '@/shared/chat/records';
import { apiChatGetMessages } from '../api';
import { syncChatBillingFromGetMessages } from '../billing/billingRow';
import { mergePage } from './mergePage';
import { getSessionMessages, setSessionMessages } from './sessionMessages';

/**
 * Loads a page of messages into the session's list. Null when it did not come: a failed request is
 * no empty chat and no end of the history.
 */
export async function fetchMessagesImmediate(
  sessionId: string,
  opts: MessageLoadOpts,
  { silentError }: { silentError?: boolean } = {},
): Promise<ChatMessagesPage | null> {
  const userId = useGlobalAuthStore.getState().authData?.user.user_id;
  const readClearedAt = () => useChatListStore.getState().clearedSessionAt[sessionId];
  const clearedAt = readClearedAt();
  const readStoredIds = () =>
    new Set(
      getSessionMessages(sessionId)
        .filter(isStored)
        .map((row) => row.content.messageId),
    );
  const storedBefore = readStoredIds();
  try {
    const params = { sessionId, ...opts };
    const page = await apiChatGetMessages({ params, silentError });
    if (!isSignedInUser(userId) || readClearedAt() !== clearedAt) return null;

    const stored = readStoredIds();
    const rows = (page.items ?? [])
      // What the user deleted while the answer was on its way stays deleted.
      .filter(({ content: { messageId } }) => stored.has(messageId) || !storedBefore.has(messageId))
      .map((item) => toChatMessage(item, String(userId ?? '')));
    const energy = syncChatBillingFromGetMessages(page);
    setSessionMessages(sessionId, (held) => mergePage(held, rows, opts, energy));
    return page;
  } catch (error) {
    console.debug('[chat] 加载消息失败:', error);
    return null;
  }
}
