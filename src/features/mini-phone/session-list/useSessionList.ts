import { useMemo, useState } from 'react';
import { apiChatGetSessionList, type ChatSessionListPage } from '@/features/sessions/api';
import { sortNewestFirst, useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { readUnread } from '@/features/sessions/unread/api';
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
  const rows = useMemo(
    () =>
      sortNewestFirst(removeStoryChats(sessions.filter((row) => isInSessionList(row, agentMode)))),
    [sessions, agentMode],
  );
  const [hasLoaded, setHasLoaded] = useState(false);
  /**
   * This list has loaded all its sessions down to this `lastTime`. The store may contain older ones
   * from another list.
   */
  const [end, setEnd] = useState(0);
  const [hasMore, setHasMore] = useState(false);
  const [isLoadingMore, setIsLoadingMore] = useState(false);
  const [hasLoadMoreFailed, setHasLoadMoreFailed] = useState(false);
  const { loading, manualRefresh } = usePollSessionList({
    agentMode,
    onSuccess: (page) => {
      setHasLoaded(true);
      const isFirst = !hasLoaded || sessions.length === 0;
      const pageEnd = getEnd(page);
      setEnd((current) => (isFirst ? pageEnd : Math.min(current, pageEnd)));
      // Once older pages have loaded, a full newest page doesn't mean that there are more rows to
      // load.
      if (isFirst || !mayHaveOlder(page)) setHasMore(mayHaveOlder(page));
      setHasLoadMoreFailed(false);
    },
  });

  const loadMore = async () => {
    setHasLoadMoreFailed(false);
    setIsLoadingMore(true);
    try {
      const params = { cursor: String(end), agentMode };
      const page = await readUnread(() => apiChatGetSessionList({ params }));
      useChatListStore.getState().appendSessions(toListedSessions(page.items));
      setEnd(getEnd(page));
      // If the page doesn't advance the cursor, all later pages would be the same.
      setHasMore(mayHaveOlder(page) && getEnd(page) !== end);
    } catch (error) {
      console.debug('[session-list] 加载更多会话失败:', error);
      setHasLoadMoreFailed(true);
    } finally {
      setIsLoadingMore(false);
    }
  };

  return {
    rows,
    // After a failure, the list waits for the next poll or a retry. Otherwise a list that is
    // scrolled to its end would keep sending requests.
    hasMore: hasMore && !loading && !hasLoadMoreFailed,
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

const getEnd = ({ items }: ChatSessionListPage) => items.at(-1)?.lastTime ?? 0;

/** Removes the chats of listed stories, because a story's row shows its chat's unread count. */
function removeStoryChats(sessions: ChatSessionListItem[]): ChatSessionListItem[] {
  const stories = sessions.filter(({ sessionMode }) => sessionMode === ChatSessionMode.Skit);
  const chatIds = new Set(stories.map((story) => story.boundMinichatSessionId));
  return sessions.filter(({ sessionId }) => !chatIds.has(sessionId));
}
