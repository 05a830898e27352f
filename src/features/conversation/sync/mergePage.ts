import { BEGINNING } from '@/shared/chat/createNewsCursor';
import { type ChatMessage, isStored, type MessageLoadOpts } from '@/shared/chat/message-list';
import { type EnergyState, mergeNewMessagesWithBilling } from '../billing/billingRow';

/**
 * Takes a page of the server into the list, whenever it comes: a message stands once, the times give
 * the order, and between the oldest stored row and the newest nothing is missing. Rows without news
 * keep their identity, and so does the list when nothing in it changes: then nothing is drawn.
 */
export function mergePage(
  held: ChatMessage[],
  page: readonly ChatMessage[],
  opts: MessageLoadOpts,
  energy: EnergyState,
): ChatMessage[] {
  const isOlderPage = 'historyCursor' in opts && Boolean(opts.historyCursor);
  if (isOlderPage) {
    // The page was asked for on a former visit: what lies between would be missing for good.
    const isApart = readStartOfList(held) > Number(opts.historyCursor);
    if (page.length === 0 || isApart) return held;
  }
  let kept = held;
  if (opts.direction === 'historyCursor' && !isOlderPage && isApartFrom(held, page)) {
    if (readTime(page[0]) <= readStartOfList(held)) return held;
    kept = held.filter((row) => !isStored(row));
  }
  const news = selectNews(kept, page, opts);
  // What the server holds was sent, whatever became of its answer.
  const arrived = new Map(news.map((row) => [row.content.messageId, row]));
  const others = kept.map((row) =>
    isStored(row) ? row : (arrived.get(row.content.messageId) ?? row),
  );
  // Rows of the same time may have nothing else that tells their order.
  const rows = isOlderPage ? [...news, ...others] : others;
  const merged = mergeNewMessagesWithBilling(rows, news, energy);
  const isSame = merged.length === held.length && merged.every((row, index) => row === held[index]);
  return isSame ? held : merged;
}

/**
 * Leaves out of the list what was held from a former visit and is no longer in the latest page: it
 * was deleted elsewhere, or lies too far back to tell.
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

/** True when messages may be missing between the list and the latest page. */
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
  // A page from the beginning has all there is, up to its end.
  const beginsList =
    isHistory || (startOfList === Number.POSITIVE_INFINITY && opts.newMessageCursor <= BEGINNING);
  const news = page.filter((row) => {
    const known = heldById.get(row.content.messageId);
    // Answers can overtake each other: a late one must not bring back what was recalled meanwhile.
    if (known) return !isStored(known) || (row.updatedAt ?? 0) > (known.updatedAt ?? 0);
    // A change of a message further back belongs to the history, which still has to be loaded.
    return beginsList || readTime(row) >= startOfList;
  });
  // The history comes newest first.
  return isHistory ? news.reverse() : news;
}

function readTime(row: ChatMessage | undefined): number {
  return row?.createdAt ?? 0;
}

function readStartOfList(held: readonly ChatMessage[]): number {
  return held.find(isStored)?.createdAt ?? Number.POSITIVE_INFINITY;
}
