import { BEFORE_ALL_MESSAGES } from '@/shared/chat/createChangeCursor';
import { type ChatMessage, isStored, type MessageLoadOpts } from '@/shared/chat/message-list';
import { type EnergyState, mergeNewMessagesWithBilling } from '../billing/billingRow';

/**
 * Merges a page from the server into the list. Pages may arrive in any order. The result contains
 * each message once and has no gaps in the history. Unchanged rows and lists stay the same objects,
 * so that nothing re-renders.
 */
export function mergePage(
  current: ChatMessage[],
  page: readonly ChatMessage[],
  opts: MessageLoadOpts,
  energy: EnergyState,
): ChatMessage[] {
  const isOlderPage = 'historyCursor' in opts && Boolean(opts.historyCursor);
  if (isOlderPage) {
    // True if the list now starts later than when the page was requested. Adding the page would
    // leave a permanent gap.
    const leavesGap = readOldestTime(current) > Number(opts.historyCursor);
    if (page.length === 0 || leavesGap) return current;
  }
  let kept = current;
  if (opts.direction === 'historyCursor' && !isOlderPage && mayHaveGap(current, page)) {
    if (readTime(page[0]) <= readOldestTime(current)) return current;
    kept = current.filter((row) => !isStored(row));
  }
  const newRows = selectNewRows(kept, page, opts);
  // A message in the page has reached the server, even if sending it seemed to fail.
  const newRowsById = new Map(newRows.map((row) => [row.content.messageId, row]));
  const others = kept.map((row) =>
    isStored(row) ? row : (newRowsById.get(row.content.messageId) ?? row),
  );
  // Puts an older page before the other stored rows, because sorting keeps the order of messages that
  // have the same time and no numeric ids. Failed messages above them may be older than the page.
  const start = others.findIndex(isStored);
  const rows = isOlderPage
    ? [...others.slice(0, start), ...newRows, ...others.slice(start)]
    : others;
  const merged = mergeNewMessagesWithBilling(rows, newRows, energy);
  const isSame =
    merged.length === current.length && merged.every((row, index) => row === current[index]);
  return isSame ? current : merged;
}

/**
 * Removes messages that the latest page doesn't contain, up to the last such message of an earlier
 * visit. They were either deleted elsewhere or are too old for that page. Unsent messages stay.
 */
export function dropMissing(
  current: ChatMessage[],
  latestPage: readonly ChatMessage[],
  idsFromEarlierVisit: ReadonlySet<string>,
): ChatMessage[] {
  const pageIds = new Set(latestPage.map((row) => row.content.messageId));
  const isMissing = ({ content: { messageId } }: ChatMessage) =>
    idsFromEarlierVisit.has(messageId) && !pageIds.has(messageId);
  // Older messages may have arrived since that visit. Keeping them above a removed one would leave a
  // gap.
  const end = current.findLastIndex(isMissing);
  if (end < 0) return current;
  return current.filter(
    (row, index) =>
      index > end || pageIds.has(row.content.messageId) || !(isStored(row) || isMissing(row)),
  );
}

/** Whether messages may be missing between the list and the latest page. */
function mayHaveGap(current: readonly ChatMessage[], page: readonly ChatMessage[]): boolean {
  const stored = new Set(current.filter(isStored).map((row) => row.content.messageId));
  return (
    stored.size > 0 && page.length > 0 && !page.some((row) => stored.has(row.content.messageId))
  );
}

function selectNewRows(
  current: readonly ChatMessage[],
  page: readonly ChatMessage[],
  opts: MessageLoadOpts,
): ChatMessage[] {
  const currentById = new Map(current.map((row) => [row.content.messageId, row]));
  const isHistory = opts.direction === 'historyCursor';
  const oldestTime = readOldestTime(current);
  // Polling that starts at the beginning returns every message, so it can't leave a gap.
  const canAddOlder =
    isHistory ||
    (oldestTime === Number.POSITIVE_INFINITY && opts.newMessageCursor <= BEFORE_ALL_MESSAGES);
  const newRows = page.filter((row) => {
    const known = currentById.get(row.content.messageId);
    // Responses can arrive out of order. A stale one must not restore a recalled message.
    if (known && isStored(known)) return (row.updatedAt ?? 0) > (known.updatedAt ?? 0);
    // Skips a changed message that is older than the start of the list. It loads later, with the
    // history.
    return canAddOlder || readTime(row) >= oldestTime;
  });
  // Pages of the history are newest first.
  return isHistory ? newRows.reverse() : newRows;
}

function readTime(row: ChatMessage | undefined): number {
  return row?.createdAt ?? 0;
}

function readOldestTime(current: readonly ChatMessage[]): number {
  return current.find(isStored)?.createdAt ?? Number.POSITIVE_INFINITY;
}
