import { trackClearing } from '@/features/sessions/stores/useChatListStore';
import { createPoller, type Poller } from '@/platform/server/createPoller';
import { BEFORE_ALL_MESSAGES, createChangeCursor } from '@/shared/chat/createChangeCursor';
import { isStored } from '@/shared/chat/message-list';
import type { ChatMessagesPage } from '@/shared/chat/records';
import { fetchMessagesImmediate } from './fetchMessagesImmediate';
import { getIdsFromEarlierVisit, getSessionMessages } from './sessionMessages';

const POLL_INTERVAL_MS = 5000;
/** Short, because the next poll may succeed earlier than a late retry. */
const POLL_RETRY_WINDOW_MS = 2000;

/** By session id, the ids of the messages that the latest visit still has to replace. */
const outdatedIds = new Map<string, Set<string>>();

/**
 * Keeps a session's message list up to date. Starts with the latest page, which replaces the
 * messages of an earlier visit.
 */
export function createSessionPoller(
  sessionId: string,
  onPage: (page: ChatMessagesPage, options: { isFromStart: boolean }) => void,
  onFailure: (failuresInARow: number) => void,
): Poller {
  let cursor: ReturnType<typeof createChangeCursor> | undefined;
  let failures = 0;
  const idsFromEarlierVisit = getIdsFromEarlierVisit(sessionId);
  // This visit may reload these messages before a response to the previous one arrives.
  outdatedIds.get(sessionId)?.clear();
  outdatedIds.set(sessionId, idsFromEarlierVisit);

  const poller = createPoller(async (isCurrent) => {
    const after = cursor?.after ?? 0;
    // After an empty first page, polling requests all messages from the beginning of the session.
    const isFromStart = after === BEFORE_ALL_MESSAGES;
    const isLatestPage = !isFromStart && !(after && getSessionMessages(sessionId).some(isStored));
    const isCleared = trackClearing(sessionId);
    const page = await fetchMessagesImmediate(
      sessionId,
      isLatestPage
        ? { direction: 'historyCursor' }
        : { direction: 'newMessageCursor', newMessageCursor: after },
      {
        // Shows an error only for the first failure while the page opens, and later only for the
        // third in a row.
        silentError: failures !== (cursor ? 2 : 0),
        retryWindowMs: POLL_RETRY_WINDOW_MS,
        idsFromEarlierVisit,
      },
    );
    // A page that was discarded because the session was cleared isn't a failure.
    if (!page && isCleared()) return isCurrent() && poller.pollNow();
    failures = page ? 0 : failures + 1;
    if (!page) return isCurrent() && onFailure(failures);
    idsFromEarlierVisit.clear();
    const items = page.items ?? [];
    onPage(page, { isFromStart });

    if (!cursor || isLatestPage) cursor = createChangeCursor(items);
    else if (cursor.recordPage(items) && isCurrent()) poller.pollNow();
  }, POLL_INTERVAL_MS);
  return poller;
}
