import { syncChatMessageUnreadBadge } from '@/features/sessions/actions/syncChatMessageUnreadBadge';
import { apiChatGetSessionList, type ChatSessionListPage } from '@/features/sessions/api';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { type AgentMode, chatSessionListItemMatchesTabFilter } from '@/shared/chat/sessions';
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
  let isActive = false;
  let lastSuccessAt = 0;
  let timer: ReturnType<typeof setTimeout>;
  /** Only the newest request counts, and none once the list has left the front. */
  let newest: object | undefined;

  const schedule = (delay: number) => {
    clearTimeout(timer);
    timer = setTimeout(() => fetchNewest({ silentError: true }), delay);
  };

  const fetchNewest = async ({ silentError }: { silentError: boolean }) => {
    if (!isActive) return;
    clearTimeout(timer);
    const mine = {};
    newest = mine;
    try {
      const page = await apiChatGetSessionList({ params: { agentMode }, silentError });
      if (newest !== mine) return;
      takeNewestPage(page, agentMode);
      void syncChatMessageUnreadBadge();
      onSuccess(page);
      lastSuccessAt = Date.now();
    } catch (error) {
      console.debug('[usePollSessionList] getSessionList failed', error);
      if (newest !== mine) return;
    }
    setLoading(false);
    schedule(SESSION_LIST_POLL_INTERVAL_MS);
  };

  return {
    start: () => {
      if (isActive) return;
      isActive = true;
      if (lastSuccessAt === 0) {
        setLoading(true);
        void fetchNewest({ silentError: false });
      } else {
        const isDue = isListEmpty(agentMode);
        schedule(isDue ? 0 : lastSuccessAt + SESSION_LIST_POLL_INTERVAL_MS - Date.now());
      }
    },
    stop: () => {
      isActive = false;
      newest = undefined;
      clearTimeout(timer);
    },
    refresh: () => void fetchNewest({ silentError: false }),
  };
}

function takeNewestPage(page: ChatSessionListPage, agentMode: AgentMode | undefined): void {
  const { sessions, setSessions, mergeSessionListFromPoll } = useChatListStore.getState();
  if (agentMode) setSessions(mergeNewestPage(sessions, page, agentMode));
  else mergeSessionListFromPoll(page.items);
}

function isListEmpty(agentMode: AgentMode | undefined): boolean {
  const { sessions } = useChatListStore.getState();
  return !sessions.some((row) => !agentMode || chatSessionListItemMatchesTabFilter(row, agentMode));
}
