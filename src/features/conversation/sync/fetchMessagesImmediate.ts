import { watchClearing } from '@/features/sessions/stores/useChatListStore';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { type MessageLoadOpts, toChatMessage } from '@/shared/chat/message-list';
import type { ChatMessagesPage } from '@/shared/chat/records';
import { apiChatGetMessages } from '../api';
import { syncChatBillingFromGetMessages } from '../billing/billingRow';
import { deletedMessages } from './deletedMessages';
import { dropGone, mergePage } from './mergePage';
import { restoreUnsent, setSessionMessages } from './sessionMessages';

type FetchOptions = {
  silentError?: boolean;
  retryWindowMs?: number;
  /** Ids of the messages from an earlier visit, which the page replaces. */
  formerIds?: ReadonlySet<string>;
};

/**
 * Loads a page of messages into the session's list. Returns null if the request failed or the
 * session was cleared in the meantime. Neither means that the chat is empty or has no more history.
 */
export async function fetchMessagesImmediate(
  sessionId: string,
  opts: MessageLoadOpts,
  { formerIds, ...callOptions }: FetchOptions = {},
): Promise<ChatMessagesPage | null> {
  const userId = String(useGlobalAuthStore.getState().authData?.user.user_id ?? '');
  const isCleared = watchClearing(sessionId);
  const restored = restoreUnsent(sessionId);
  try {
    const params = { sessionId, ...opts };
    const page = await apiChatGetMessages({ params, ...callOptions });
    await restored;
    if (isCleared()) return null;

    const items = deletedMessages.leaveOut(sessionId, page.items ?? []);
    const rows = items.map((item) => toChatMessage(item, userId));
    const energy = syncChatBillingFromGetMessages(page);
    setSessionMessages(sessionId, (held) =>
      mergePage(formerIds ? dropGone(held, rows, formerIds) : held, rows, opts, energy),
    );
    return page;
  } catch (error) {
    console.debug('[chat] 加载消息失败:', error);
    return null;
  }
}
