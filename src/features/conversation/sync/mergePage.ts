import { type ChatMessage, isStored, type MessageLoadOpts } from '@/shared/chat/message-list';
import { type EnergyState, mergeNewMessagesWithBilling } from '../billing/billingRow';

/**
 * Takes a page of the server into the list, whenever it comes: no page takes rows away, a message
 * stands once, and the times give the order. Rows without news keep their identity, and so does
 * the list when nothing in it changes: then nothing is drawn.
 */
export function mergePage(
  held: ChatMessage[],
  page: readonly ChatMessage[],
  opts: MessageLoadOpts,
  energy: EnergyState,
): ChatMessage[] {
  if ('historyCursor' in opts && opts.historyCursor) {
    // The page was asked for on a former visit: what lies between would be missing for good.
    const isApart = readStartOfList(held) > Number(opts.historyCursor);
    if (page.length === 0 || isApart) return held;
  }
  const news = selectNews(held, page, opts);
  // What the server holds was sent, whatever became of its answer.
  const arrivedIds = new Set(news.map((row) => row.content.messageId));
  const others = held.filter((row) => isStored(row) || !arrivedIds.has(row.content.messageId));
  const merged = mergeNewMessagesWithBilling(others, news, energy);
  const isSame = merged.length === held.length && merged.every((row, index) => row === held[index]);
  return isSame ? held : merged;
}

function selectNews(
  held: readonly ChatMessage[],
  page: readonly ChatMessage[],
  { direction }: MessageLoadOpts,
): ChatMessage[] {
  const heldById = new Map(held.map((row) => [row.content.messageId, row]));
  const startOfList = readStartOfList(held);
  const news = page.filter(({ content, createdAt = 0, updatedAt = 0 }) => {
    const known = heldById.get(content.messageId);
    // Answers can overtake each other: a late one must not bring back what was recalled meanwhile.
    if (known) return !isStored(known) || updatedAt > (known.updatedAt ?? 0);
    // A change of a message further back belongs to the history, which still has to be loaded.
    return direction === 'historyCursor' || createdAt >= startOfList;
  });
  // The history comes newest first, and rows of the same time keep the order in which they are given.
  return direction === 'historyCursor' ? news.reverse() : news;
}

function readStartOfList(held: readonly ChatMessage[]): number {
  return held.find(isStored)?.createdAt ?? Number.POSITIVE_INFINITY;
}
