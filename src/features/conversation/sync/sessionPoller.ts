import { createPoller, type Poller } from '@/platform/server/createPoller';
import { BEGINNING, createNewsCursor } from '@/shared/chat/createNewsCursor';
import { isStored } from '@/shared/chat/message-list';
import type { ChatMessagesPage } from '@/shared/chat/records';
import { fetchMessagesImmediate } from './fetchMessagesImmediate';
import { getSessionMessages } from './sessionMessages';

const POLL_INTERVAL_MS = 5000;

/** Keeps a session's list up to date, beginning with its latest page. */
export function createSessionPoller(
  sessionId: string,
  onPage: (page: ChatMessagesPage, options: { isFromStart: boolean }) => void,
): Poller {
  let cursor: ReturnType<typeof createNewsCursor> | undefined;
  let hasFailed = false;

  const poller = createPoller(async (isCurrent) => {
    const after = cursor?.after ?? 0;
    // An empty chat is known from its start: all that comes is news.
    const isFromStart = after === BEGINNING;
    const isLatestPage = !isFromStart && !(after && getSessionMessages(sessionId).some(isStored));
    const page = await fetchMessagesImmediate(
      sessionId,
      isLatestPage
        ? { direction: 'historyCursor' }
        : { direction: 'newMessageCursor', newMessageCursor: after },
      { silentError: hasFailed }, // an outage is told once, not with every poll
    );
    hasFailed = page === null;
    if (!page) return;
    const items = page.items ?? [];
    onPage(page, { isFromStart });

    if (!cursor || isLatestPage) cursor = createNewsCursor(items);
    else if (cursor.take(items) && isCurrent()) poller.pollNow();
  }, POLL_INTERVAL_MS);
  return poller;
}
