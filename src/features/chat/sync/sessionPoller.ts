import { CHAT_CONSTS } from '@/shared/chat/message-content';
import { buildPollLatestMessagesLoadOpts } from '@/shared/chat/message-list';
import type { ChatMessagesPage } from '../types';
import { fetchMessagesImmediate } from './fetchMessagesImmediate';
import { createMessagePoller, type MessagePoller } from './messagePoller';
import { getSessionMessages } from './sessionMessages';

const POLL_INTERVAL_MS = 5000;

/** Keeps a session's list up to date, beginning with its latest page. */
export function createSessionPoller(
  sessionId: string,
  onPage: (page: ChatMessagesPage) => void,
): MessagePoller {
  /** Counts rows that did not go into the list, too, or they would come again and again. */
  let seenUntil = 0;
  let hasFailed = false;

  const poller = createMessagePoller(async () => {
    const opts = buildPollLatestMessagesLoadOpts(getSessionMessages(sessionId));
    const asksForNews = opts.direction === 'newMessageCursor';
    if (asksForNews) opts.newMessageCursor = Math.max(opts.newMessageCursor, seenUntil);

    // An outage is told once, not with every poll.
    const page = await fetchMessagesImmediate(sessionId, opts, { silentError: hasFailed });
    hasFailed = page === null;
    if (!page) return;
    onPage(page);

    const times = (page.items ?? []).map((item) => item.updated_at ?? 0);
    const isFull = times.length >= CHAT_CONSTS.CHAT_DEFAULT_NEW_MESSAGE_CURSOR_LIMIT;
    const hasNews = Math.max(...times) > seenUntil;
    seenUntil = Math.max(seenUntil, ...times);
    if (asksForNews && isFull && hasNews) poller.pollNow(); // more is waiting
  }, POLL_INTERVAL_MS);
  return poller;
}
