import type { ChatSessionListPage } from '@/features/sessions/api';
import type { ChatSessionListItem } from '@/shared/chat/records';
import { type AgentMode, isInSessionList } from '@/shared/chat/sessions';
import { mayHaveMore } from '@/ui/list/mayHaveMore';

/**
 * Opening a session moves its row up at once by changing `lastTime` on this device. `$serverTime`
 * keeps the server's value, which determines the page that the row belongs to.
 */
type ListedSession = ChatSessionListItem & { $serverTime?: number | null };

/** Whether the last row has a time that the next page can start from. */
export function isValidLastTime(rows: readonly ChatSessionListItem[]): boolean {
  return (rows.at(-1)?.lastTime ?? 0) > 0;
}

export function mayHaveOlder(page: ChatSessionListPage): boolean {
  return mayHaveMore(page) && isValidLastTime(page.items);
}

export function toListedSessions(items: readonly ChatSessionListItem[]): ListedSession[] {
  return items.map((item) => ({ ...item, $serverTime: item.lastTime }));
}

/**
 * Merges a page of one session list into the rows of all lists, and removes that list's rows that
 * should be on the page but aren't. `before` is the cursor of an older page. Returns the same
 * objects for unchanged rows, and `current` itself if nothing has changed.
 */
export function mergeSessionPage(
  current: ListedSession[],
  { items, pageSize }: ChatSessionListPage,
  agentMode: AgentMode | undefined,
  before = Number.POSITIVE_INFINITY,
): ListedSession[] {
  const currentById = new Map(current.map((row) => [row.sessionId, row]));
  const pageRows = toListedSessions(items).map((row) => {
    const known = currentById.get(row.sessionId);
    return known && JSON.stringify(known) === JSON.stringify(row) ? known : row;
  });
  const pageIds = new Set(pageRows.map((row) => row.sessionId));
  const isWholeList = items.length < pageSize;
  const oldestTime = items.at(-1)?.lastTime ?? 0;

  const others = current.flatMap((row) => {
    if (pageIds.has(row.sessionId)) return [];
    if (!isInSessionList(row, agentMode)) return row;
    const { $serverTime: lastTime = row.lastTime } = row;
    if ((lastTime ?? 0) >= before) return row;
    if (isWholeList || (lastTime ?? 0) > oldestTime) return [];
    return lastTime === row.lastTime ? row : { ...row, lastTime };
  });
  const merged = [...pageRows, ...others].sort((a, b) => (b.lastTime ?? 0) - (a.lastTime ?? 0));
  const isSame =
    merged.length === current.length && merged.every((row, index) => row === current[index]);
  return isSame ? current : merged;
}
