import { trackClearing } from '@/features/sessions/stores/useChatListStore';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { type MessageLoadOpts, toChatMessage } from '@/shared/chat/message-list';
import type { ChatMessagesPage } from '@/shared/chat/records';
import { apiChatGetMessages } from '../api';
import { syncChatBillingFromGetMessages } from '../billing/billingRow';
import { deletedMessages } from './deletedMessages';
import { dropMissing, mergePage } from './mergePage';
import { restoreUnsent, setSessionMessages } from './sessionMessages';

type FetchOptions = {
  silentError?: boolean;
  retryWindowMs?: number;
  /** Ids of messages from an earlier visit. Those that the page doesn't contain are removed. */
  idsFromEarlierVisit?: ReadonlySet<string>;
};

/**
 * Loads a page of messages into the session's list. Returns null if the request failed or the
 * session was cleared in the meantime.
 */
export async function fetchMessagesImmediate(
  sessionId: string,
  opts: MessageLoadOpts,
  { idsFromEarlierVisit, ...callOptions }: FetchOptions = {},
): Promise<ChatMessagesPage | null> {
  const userId = String(useGlobalAuthStore.getState().authData?.user.user_id ?? '');
  const isCleared = trackClearing(sessionId);
  const restored = restoreUnsent(sessionId);
  try {
    const params = { sessionId, ...opts };
    const page = await apiChatGetMessages({ params, ...callOptions });
    await restored;
    if (isCleared()) return null;

    const items = deletedMessages.filterOut(sessionId, page.items ?? []);
    const rows = items.map((item) => toChatMessage(item, userId));
    const energy = syncChatBillingFromGetMessages(page);
    setSessionMessages(sessionId, (current) =>
      mergePage(
        idsFromEarlierVisit ? dropMissing(current, rows, idsFromEarlierVisit) : current,
        rows,
        opts,
        energy,
      ),
    );
    return page;
  } catch (error) {
    console.debug('[chat] 加载消息失败:', error);
    return null;
  }
}
