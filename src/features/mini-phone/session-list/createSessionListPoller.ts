import { syncChatMessageUnreadBadge } from '@/features/sessions/actions/syncChatMessageUnreadBadge';
import { apiChatGetSessionList, type ChatSessionListPage } from '@/features/sessions/api';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { createPoller } from '@/platform/server/createPoller';
import { type AgentMode, isInSessionList } from '@/shared/chat/sessions';
import { mergeNewestPage } from './sessionPages';

export const SESSION_LIST_POLL_INTERVAL_MS = 15_000;

type SessionListPollerOptions = {
  agentMode?: AgentMode;
  onSuccess: (page: ChatSessionListPage) => void;
  /** Hears of the wait for a list that has never come. */
  setLoading: (loading: boolean) => void;
};

/** Keeps the newest sessions of one list up to date while the list is in front. */
export function createSessionListPoller({
  agentMode,
  onSuccess,
  setLoading,
}: SessionListPollerOptions) {
  let lastSuccessAt = 0;
  /** Somebody waits for the next answer, so that a failure is told. */
  let isAwaited = false;

  const poller = createPoller(async (isCurrent) => {
    const silentError = !isAwaited;
    isAwaited = false;
    try {
      const page = await apiChatGetSessionList({ params: { agentMode }, silentError });
      if (!isCurrent()) return;
      takeNewestPage(page, agentMode);
      void syncChatMessageUnreadBadge();
      onSuccess(page);
      lastSuccessAt = Date.now();
    } catch (error) {
      console.debug('[usePollSessionList] getSessionList failed', error);
      if (!isCurrent()) return;
    }
    setLoading(false);
  }, SESSION_LIST_POLL_INTERVAL_MS);

  return {
    start: () => {
      if (poller.isPolling()) return;
      if (lastSuccessAt === 0) {
        setLoading(true);
        isAwaited = true;
      }
      const isDue = lastSuccessAt === 0 || isListEmpty(agentMode);
      poller.startPolling(isDue ? 0 : lastSuccessAt + SESSION_LIST_POLL_INTERVAL_MS - Date.now());
    },
    stop: poller.stopPolling,
    refresh: () => {
      if (lastSuccessAt === 0) setLoading(true);
      isAwaited = true;
      poller.pollNow();
    },
  };
}

function takeNewestPage(page: ChatSessionListPage, agentMode: AgentMode | undefined): void {
  const { sessions, setSessions, mergeSessionListFromPoll } = useChatListStore.getState();
  if (agentMode) setSessions(mergeNewestPage(sessions, page, agentMode));
  else mergeSessionListFromPoll(page.items);
}

function isListEmpty(agentMode: AgentMode | undefined): boolean {
  const { sessions } = useChatListStore.getState();
  return !sessions.some((row) => !agentMode || isInSessionList(row, agentMode));
}
