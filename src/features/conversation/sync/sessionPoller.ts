import { createPoller, type Poller } from '@/platform/server/createPoller';
import { CHAT_CONSTS } from '@/shared/chat/message-content';
import { isStored } from '@/shared/chat/message-list';
import type { ChatMessagesPage } from '@/shared/chat/records';
import { fetchMessagesImmediate } from './fetchMessagesImmediate';
import { getSessionMessages } from './sessionMessages';

const POLL_INTERVAL_MS = 5000;
/** Each poll looks back so far: a change may become visible on the server later than its time. */
const LATE_CHANGE_MS = 2000;

/** Keeps a session's list up to date, beginning with its latest page. */
export function createSessionPoller(
  sessionId: string,
  onPage: (page: ChatMessagesPage, options: { isLatestPage: boolean }) => void,
): Poller {
  /**
   * The change after which the next poll begins. The rows cannot tell: a recall of one's own, or one
   * that the history brings, is often newer than messages that are still to come.
   */
  let cursor = 0;
  let hasFailed = false;

  const poller = createPoller(async () => {
    const isLatestPage = cursor === 0 || !getSessionMessages(sessionId).some(isStored);
    const page = await fetchMessagesImmediate(
      sessionId,
      isLatestPage
        ? { direction: 'historyCursor' }
        : { direction: 'newMessageCursor', newMessageCursor: cursor },
      { silentError: hasFailed }, // an outage is told once, not with every poll
    );
    hasFailed = page === null;
    if (!page) return;
    onPage(page, { isLatestPage });

    const times = (page.items ?? []).map((item) => Math.max(item.created_at, item.updated_at));
    const newest = Math.max(...times);
    const isFull = times.length >= CHAT_CONSTS.CHAT_DEFAULT_NEW_MESSAGE_CURSOR_LIMIT;
    const isBehind = !isLatestPage && isFull && newest > cursor;
    cursor = Math.max(cursor, isBehind ? newest : newest - LATE_CHANGE_MS);
    if (isBehind) poller.pollNow();
  }, POLL_INTERVAL_MS);
  return poller;
}
