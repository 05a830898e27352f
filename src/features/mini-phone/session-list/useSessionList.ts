import { useMemo, useState } from 'react';
import { apiChatGetSessionList, type ChatSessionListPage } from '@/features/sessions/api';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import type { ChatSessionListItem } from '@/shared/chat/records';
import { type AgentMode, ChatSessionMode, isInSessionList } from '@/shared/chat/sessions';
import { mayHaveOlder, toListedSessions } from './sessionPages';
import { usePollSessionList } from './usePollSessionList';

/** One list's rows out of the store that all lists share, kept fresh and loaded page by page. */
export function useSessionList(agentMode: AgentMode | undefined) {
  const sessions = useChatListStore((state) => state.sessions);
  const listed = useMemo(
    () => sessions.filter((row) => isInSessionList(row, agentMode)),
    [sessions, agentMode],
  );
  const rows = useMemo(() => leaveOutStoryChats(listed), [listed]);
  const [hasAnswer, setHasAnswer] = useState(false);
  /** The `lastTime` at the end of the newest page, which may contain no row of this list. */
  const [newestEnd, setNewestEnd] = useState<number | null>();
  const [hasMore, setHasMore] = useState(true);
  const [isLoadingMore, setIsLoadingMore] = useState(false);
  const [isStuck, setIsStuck] = useState(false);
  const { loading, manualRefresh } = usePollSessionList({
    agentMode,
    onSuccess: (page) => {
      setHasAnswer(true);
      setNewestEnd(page.items.at(-1)?.lastTime);
      const isFirst = !hasAnswer || sessions.length === 0;
      // Whether there is more below rows that are held already, the newest page can't tell.
      if (isFirst || isStuck || !mayHaveOlder(page)) setHasMore(mayHaveOlder(page));
      setIsStuck(false);
    },
  });

  const loadMore = async () => {
    // A failure, too, ends the paging until the next poll, or a list shown to its end would ask on.
    setHasMore(false);
    setIsStuck(false);
    let before = listed.length > 0 ? listed.at(-1)?.lastTime : newestEnd;
    if (!before) return;
    setIsLoadingMore(true);
    try {
      let page: ChatSessionListPage;
      // After a page without a row of this list the same one would be asked for again, without end.
      do {
        const params = { cursor: String(before), agentMode };
        page = await apiChatGetSessionList({ params });
        useChatListStore.getState().appendSessions(toListedSessions(page.items));
        before = page.items.at(-1)?.lastTime;
      } while (mayHaveOlder(page) && !page.items.some((row) => isInSessionList(row, agentMode)));
      setHasMore(mayHaveOlder(page));
    } catch (error) {
      console.debug('[session-list] 加载更多会话失败:', error);
      setIsStuck(true);
    } finally {
      setIsLoadingMore(false);
    }
  };

  return {
    rows,
    hasMore: hasMore && !loading,
    // A list that is held already can be read while it is loaded again.
    loading: isLoadingMore || (loading && rows.length === 0),
    /** An outage at the start does not tell that there are no sessions. */
    hasFailed: !loading && !hasAnswer && rows.length === 0,
    loadMore,
    retryMore: isStuck ? loadMore : undefined,
    refresh: manualRefresh,
  };
}

/** A chat that a story's row leads to needs no row of its own. */
function leaveOutStoryChats(sessions: ChatSessionListItem[]): ChatSessionListItem[] {
  const stories = sessions.filter(({ sessionMode }) => sessionMode === ChatSessionMode.Skit);
  const chatIds = new Set(stories.map((story) => story.boundMinichatSessionId));
  return sessions.filter(({ sessionId }) => !chatIds.has(sessionId));
}
