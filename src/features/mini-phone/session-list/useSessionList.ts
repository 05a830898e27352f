import { useMemo, useState } from 'react';
import { apiChatGetSessionList, type ChatSessionListPage } from '@/features/sessions/api';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import type { ChatSessionListItem } from '@/shared/chat/records';
import { type AgentMode, ChatSessionMode, isInSessionList } from '@/shared/chat/sessions';
import { mayHaveOlder, toListedSessions } from './sessionPages';
import { usePollSessionList } from './usePollSessionList';

/**
 * Returns the rows of one session list, keeps them up to date and loads older pages. All lists
 * share one store.
 */
export function useSessionList(agentMode: AgentMode | undefined) {
  const sessions = useChatListStore((state) => state.sessions);
  const listed = useMemo(
    () => sessions.filter((row) => isInSessionList(row, agentMode)),
    [sessions, agentMode],
  );
  const rows = useMemo(() => removeStoryChats(listed), [listed]);
  const [hasLoaded, setHasLoaded] = useState(false);
  /**
   * The `lastTime` of the last session on the newest page. `loadMore` starts there while no session
   * of this list has loaded.
   */
  const [newestPageEnd, setNewestPageEnd] = useState<number | null>();
  const [hasMore, setHasMore] = useState(true);
  const [isLoadingMore, setIsLoadingMore] = useState(false);
  const [hasLoadMoreFailed, setHasLoadMoreFailed] = useState(false);
  const { loading, manualRefresh } = usePollSessionList({
    agentMode,
    onSuccess: (page) => {
      setHasLoaded(true);
      setNewestPageEnd(page.items.at(-1)?.lastTime);
      const isFirst = !hasLoaded || sessions.length === 0;
      // Once older pages have loaded, a full newest page doesn't mean that there are more rows to
      // load.
      if (isFirst || hasLoadMoreFailed || !mayHaveOlder(page)) setHasMore(mayHaveOlder(page));
      setHasLoadMoreFailed(false);
    },
  });

  const loadMore = async () => {
    // `hasMore` stays false after a failure until the next poll or a retry. Otherwise a list that
    // is scrolled to its end would keep sending requests.
    setHasMore(false);
    setHasLoadMoreFailed(false);
    let before = listed.length > 0 ? listed.at(-1)?.lastTime : newestPageEnd;
    if (!before) return;
    setIsLoadingMore(true);
    try {
      let page: ChatSessionListPage;
      let hasOlder: boolean;
      // Skips pages without a row of this list. Otherwise the next call would request the same page
      // again.
      do {
        const cursor = before;
        page = await apiChatGetSessionList({ params: { cursor: String(cursor), agentMode } });
        useChatListStore.getState().appendSessions(toListedSessions(page.items));
        before = page.items.at(-1)?.lastTime;
        // If the page doesn't advance the cursor, all later pages would be the same.
        hasOlder = mayHaveOlder(page) && before !== cursor;
      } while (hasOlder && !page.items.some((row) => isInSessionList(row, agentMode)));
      setHasMore(hasOlder);
    } catch (error) {
      console.debug('[session-list] 加载更多会话失败:', error);
      setHasLoadMoreFailed(true);
    } finally {
      setIsLoadingMore(false);
    }
  };

  return {
    rows,
    hasMore: hasMore && !loading,
    // The first load shows no spinner if the store already has rows.
    loading: isLoadingMore || (loading && rows.length === 0),
    /**
     * Whether the first load has failed. An empty list then doesn't mean that there are no
     * sessions.
     */
    hasFailed: !loading && !hasLoaded && rows.length === 0,
    loadMore,
    retryMore: hasLoadMoreFailed ? loadMore : undefined,
    refresh: manualRefresh,
  };
}

/** Removes the chats of listed stories, because a story's row shows its chat's unread count. */
function removeStoryChats(sessions: ChatSessionListItem[]): ChatSessionListItem[] {
  const stories = sessions.filter(({ sessionMode }) => sessionMode === ChatSessionMode.Skit);
  const chatIds = new Set(stories.map((story) => story.boundMinichatSessionId));
  return sessions.filter(({ sessionId }) => !chatIds.has(sessionId));
}
