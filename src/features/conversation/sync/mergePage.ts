import { BEGINNING } from '@/shared/chat/createNewsCursor';
import { type ChatMessage, isStored, type MessageLoadOpts } from '@/shared/chat/message-list';
import { type EnergyState, mergeNewMessagesWithBilling } from '../billing/billingRow';

/**
 * Merges a page from the server into the list, in whatever order pages arrive. Each message appears
 * once, sorted by time, and there is no gap between the oldest and the newest stored row. Unchanged
 * rows stay the same objects, and so does an unchanged list, so that nothing re-renders.
 */
export function mergePage(
  held: ChatMessage[],
  page: readonly ChatMessage[],
  opts: MessageLoadOpts,
  energy: EnergyState,
): ChatMessage[] {
  const isOlderPage = 'historyCursor' in opts && Boolean(opts.historyCursor);
  if (isOlderPage) {
    // The page was requested on an earlier visit. Adding it would leave a permanent gap.
    const isApart = readStartOfList(held) > Number(opts.historyCursor);
    if (page.length === 0 || isApart) return held;
  }
  let kept = held;
  if (opts.direction === 'historyCursor' && !isOlderPage && isApartFrom(held, page)) {
    if (readTime(page[0]) <= readStartOfList(held)) return held;
    kept = held.filter((row) => !isStored(row));
  }
  const news = selectNews(kept, page, opts);
  // If the page contains a message, it was sent, even if the response was lost.
  const arrived = new Map(news.map((row) => [row.content.messageId, row]));
  const others = kept.map((row) =>
    isStored(row) ? row : (arrived.get(row.content.messageId) ?? row),
  );
  // An older page goes first, because messages with the same time are ordered only by position.
  const rows = isOlderPage ? [...news, ...others] : others;
  const merged = mergeNewMessagesWithBilling(rows, news, energy);
  const isSame = merged.length === held.length && merged.every((row, index) => row === held[index]);
  return isSame ? held : merged;
}

/**
 * Removes messages of an earlier visit that are missing from the latest page. They were either
 * deleted elsewhere or are too old for that page.
 */
export function dropGone(
  held: ChatMessage[],
  latestPage: readonly ChatMessage[],
  formerIds: ReadonlySet<string>,
): ChatMessage[] {
  const pageIds = new Set(latestPage.map((row) => row.content.messageId));
  const isGone = ({ content: { messageId } }: ChatMessage) =>
    formerIds.has(messageId) && !pageIds.has(messageId);
  return held.some(isGone) ? held.filter((row) => !isGone(row)) : held;
}

/** Whether messages may be missing between the list and the latest page. */
function isApartFrom(held: readonly ChatMessage[], page: readonly ChatMessage[]): boolean {
  const stored = new Set(held.filter(isStored).map((row) => row.content.messageId));
  return (
    stored.size > 0 && page.length > 0 && !page.some((row) => stored.has(row.content.messageId))
  );
}

function selectNews(
  held: readonly ChatMessage[],
  page: readonly ChatMessage[],
  opts: MessageLoadOpts,
): ChatMessage[] {
  const heldById = new Map(held.map((row) => [row.content.messageId, row]));
  const isHistory = opts.direction === 'historyCursor';
  const startOfList = readStartOfList(held);
  // A page that starts at the beginning contains every message up to its last one.
  const beginsList =
    isHistory || (startOfList === Number.POSITIVE_INFINITY && opts.newMessageCursor <= BEGINNING);
  const news = page.filter((row) => {
    const known = heldById.get(row.content.messageId);
    // Responses can arrive out of order. A stale one must not restore a recalled message.
    if (known) return !isStored(known) || (row.updatedAt ?? 0) > (known.updatedAt ?? 0);
    // A changed message from before the start of the list loads later, with the history.
    return beginsList || readTime(row) >= startOfList;
  });
  // Pages of the history are newest first.
  return isHistory ? news.reverse() : news;
}

function readTime(row: ChatMessage | undefined): number {
  return row?.createdAt ?? 0;
}

function readStartOfList(held: readonly ChatMessage[]): number {
  return held.find(isStored)?.createdAt ?? Number.POSITIVE_INFINITY;
}
