import type { ChatSessionListPage } from '@/features/sessions/api';
import type { ChatSessionListItem } from '@/shared/chat/records';
import { type AgentMode, isInSessionList } from '@/shared/chat/sessions';
import { mayHaveMore } from '@/ui/list/mayHaveMore';

/**
 * Opening a chat moves its row to the top on this device alone. What the server said stays with the
 * row, which else would seem to be missing from the newest page.
 */
type ListedSession = ChatSessionListItem & { $serverTime?: number | null };

/** Whether paging can go on from the last row. */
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
 * Takes a page of one list, the newest or the one before a time, into the rows of all lists. It says
 * everything about its own list down to its oldest time, and nothing about older rows and other
 * lists. Rows without news keep their identity, and so does the whole when nothing changed.
 */
export function mergeSessionPage(
  held: ListedSession[],
  { items, pageSize }: ChatSessionListPage,
  agentMode: AgentMode | undefined,
  before = Number.POSITIVE_INFINITY,
): ListedSession[] {
  const heldById = new Map(held.map((row) => [row.sessionId, row]));
  const news = toListedSessions(items).map((row) => {
    const known = heldById.get(row.sessionId);
    return known && JSON.stringify(known) === JSON.stringify(row) ? known : row;
  });
  const newsIds = new Set(news.map((row) => row.sessionId));
  const isWholeList = items.length < pageSize;
  const oldestTime = items.at(-1)?.lastTime ?? 0;

  const others = held.flatMap((row) => {
    if (newsIds.has(row.sessionId)) return [];
    if (!isInSessionList(row, agentMode)) return row;
    const { $serverTime: lastTime = row.lastTime } = row;
    if ((lastTime ?? 0) >= before) return row;
    if (isWholeList || (lastTime ?? 0) > oldestTime) return [];
    return lastTime === row.lastTime ? row : { ...row, lastTime };
  });
  const merged = [...news, ...others].sort((a, b) => (b.lastTime ?? 0) - (a.lastTime ?? 0));
  const isSame = merged.length === held.length && merged.every((row, index) => row === held[index]);
  return isSame ? held : merged;
}
