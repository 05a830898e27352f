import { watchClearing } from '@/features/sessions/stores/useChatListStore';
import { createPoller, type Poller } from '@/platform/server/createPoller';
import { BEGINNING, createNewsCursor } from '@/shared/chat/createNewsCursor';
import { isStored } from '@/shared/chat/message-list';
import type { ChatMessagesPage } from '@/shared/chat/records';
import { fetchMessagesImmediate } from './fetchMessagesImmediate';
import { getSessionMessages, readFormerIds } from './sessionMessages';

const POLL_INTERVAL_MS = 5000;
/** Longer retries would wait longer and longer, while the next poll could bring the answer. */
const POLL_RETRY_WINDOW_MS = 2000;

/**
 * Keeps a session's list up to date, beginning with its latest page, which takes the place of what
 * the list holds from a former visit.
 */
export function createSessionPoller(
  sessionId: string,
  onPage: (page: ChatMessagesPage, options: { isFromStart: boolean }) => void,
  onFailure: () => void,
): Poller {
  let cursor: ReturnType<typeof createNewsCursor> | undefined;
  let failures = 0;
  const formerIds = readFormerIds(sessionId);

  const poller = createPoller(async (isCurrent) => {
    const after = cursor?.after ?? 0;
    // An empty chat is known from its start: all that comes is news.
    const isFromStart = after === BEGINNING;
    const isLatestPage = !isFromStart && !(after && getSessionMessages(sessionId).some(isStored));
    const isCleared = watchClearing(sessionId);
    const page = await fetchMessagesImmediate(
      sessionId,
      isLatestPage
        ? { direction: 'historyCursor' }
        : { direction: 'newMessageCursor', newMessageCursor: after },
      {
        // An outage is told once, and a short one that interrupts a conversation not at all.
        silentError: failures !== (cursor ? 2 : 0),
        retryWindowMs: POLL_RETRY_WINDOW_MS,
        formerIds: cursor ? undefined : formerIds,
      },
    );
    // What was on its way when the session was cleared has been dropped, and is no failure.
    if (!page && isCleared()) return isCurrent() && poller.pollNow();
    failures = page ? 0 : failures + 1;
    if (!page) return isCurrent() && onFailure();
    const items = page.items ?? [];
    onPage(page, { isFromStart });

    if (!cursor || isLatestPage) cursor = createNewsCursor(items);
    else if (cursor.take(items) && isCurrent()) poller.pollNow();
  }, POLL_INTERVAL_MS);
  return poller;
}
