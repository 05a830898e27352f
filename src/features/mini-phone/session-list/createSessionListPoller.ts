import { syncChatMessageUnreadBadge } from '@/features/sessions/actions/syncChatMessageUnreadBadge';
import { apiChatGetSessionList, type ChatSessionListPage } from '@/features/sessions/api';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { createPoller } from '@/platform/server/createPoller';
import { type AgentMode, isInSessionList } from '@/shared/chat/sessions';
import { mayHaveOlder, mergeSessionPage } from './sessionPages';

const SESSION_LIST_POLL_INTERVAL_MS = 15_000;
/** The refresh of older pages stops after this many rows, because users rarely scroll further. */
const MAX_RENEWED_ROWS = 100;

type SessionListPollerOptions = {
  agentMode?: AgentMode;
  /** Called for the newest page, and for each older page that is reloaded. */
  onSuccess: (page: ChatSessionListPage) => void;
  /** Reports whether the user is waiting for the first load. */
  setLoading: (loading: boolean) => void;
};

/** Keeps the newest sessions of a list up to date while the list is in front. */
export function createSessionListPoller({
  agentMode,
  onSuccess,
  setLoading,
}: SessionListPollerOptions) {
  let hasLoaded = false;
  /** Whether the next poll shows a failure, because the user is waiting for its response. */
  let isAwaited = false;
  /** Whether the rows below the newest page need a refresh as well. */
  let isOutdated = true;

  const renewOlderRows = async (newest: ChatSessionListPage, isCurrent: () => boolean) => {
    let page = newest;
    let count = page.items.length;
    while (mayHaveOlder(page) && count < Math.min(countRows(agentMode), MAX_RENEWED_ROWS)) {
      const before = page.items.at(-1)?.lastTime ?? 0;
      const params = { cursor: String(before), agentMode };
      const hasChanged = trackChanges();
      page = await apiChatGetSessionList({ params }, { silentError: true });
      if (!isCurrent() || hasChanged()) return;
      storePage(page, agentMode, before);
      onSuccess(page);
      count += page.items.length;
    }
    isOutdated = false;
  };

  const poller = createPoller(async (isCurrent) => {
    const silentError = !isAwaited;
    isAwaited = false;
    try {
      let page: ChatSessionListPage;
      let hasChanged: () => boolean;
      do {
        hasChanged = trackChanges();
        page = await apiChatGetSessionList({ params: { agentMode } }, { silentError });
        if (!isCurrent()) return;
      } while (hasChanged());
      storePage(page, agentMode);
      void syncChatMessageUnreadBadge();
      onSuccess(page);
      hasLoaded = true;
      setLoading(false);
      if (isOutdated) await renewOlderRows(page, isCurrent);
    } catch (error) {
      console.debug('[usePollSessionList] getSessionList failed', error);
      if (isCurrent()) setLoading(false);
    }
  }, SESSION_LIST_POLL_INTERVAL_MS);

  return {
    start: () => {
      if (poller.isPolling()) return;
      if (!hasLoaded) {
        setLoading(true);
        isAwaited = true;
      }
      poller.startPolling();
    },
    stop: () => {
      isOutdated = true;
      poller.stopPolling();
    },
    /**
     * Polls immediately. Needed when a tapped notification leads to the list that is already in
     * front, because the list then gets no focus event.
     */
    renew: poller.pollNow,
    refresh: () => {
      if (!hasLoaded) setLoading(true);
      isAwaited = true;
      isOutdated = true;
      poller.pollNow();
    },
  };
}

/**
 * Call this before a request. The returned function reports whether sessions were read, deleted or
 * moved in the meantime, which makes the response outdated.
 */
function trackChanges(): () => boolean {
  const { sessions } = useChatListStore.getState();
  return () => useChatListStore.getState().sessions !== sessions;
}

function storePage(
  page: ChatSessionListPage,
  agentMode: AgentMode | undefined,
  before?: number,
): void {
  const { sessions, setSessions } = useChatListStore.getState();
  setSessions(mergeSessionPage(sessions, page, agentMode, before));
}

function countRows(agentMode: AgentMode | undefined): number {
  const { sessions } = useChatListStore.getState();
  return sessions.filter((row) => isInSessionList(row, agentMode)).length;
}
