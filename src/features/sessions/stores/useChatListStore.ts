import { create } from 'zustand';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import type { ChatSessionListItem } from '@/shared/chat/records';
import { AgentMode, isInSessionList } from '@/shared/chat/sessions';
import { invalidateUnreadRequests } from '../unread/api';
import { dropUnsentUntil } from './unsentMessages';

type ChatListState = {
  sessions: ChatSessionListItem[];
  /** The text in the search field of the session lists. */
  searchKeyword: string;
  /** When each session was last cleared or deleted on this device, by session id. */
  clearedSessionAt: Record<string, number>;
  setSessions: (sessions: ChatSessionListItem[]) => void;
  appendSessions: (items: ChatSessionListItem[]) => void;
  setSearchKeyword: (keyword: string) => void;
  addOrUpdateSession: (item: ChatSessionListItem) => void;
  clearSessionUnread: (sessionId: string) => void;
  /** Applies to all sessions if `agentMode` is missing. */
  clearAllSessionUnread: (agentMode?: AgentMode) => void;
  removeSession: (target: { sessionId?: string | null; toUserId?: string | null }) => void;
  /**
   * Keeps unsent messages written after `time`. The user may write them while the server clears the
   * session.
   */
  markSessionCleared: (sessionId: string, time?: number) => void;
  reset: () => void;
};

const EMPTY = { sessions: [], searchKeyword: '', clearedSessionAt: {} };

export const useChatListStore = create<ChatListState>()((set, get) => {
  const eachSession = (update: (session: ChatSessionListItem) => ChatSessionListItem) =>
    set({ sessions: get().sessions.map(update) });

  return {
    ...EMPTY,
    setSessions: (sessions) => set({ sessions }),
    appendSessions: (items) => {
      const { sessions } = get();
      const knownIds = new Set(sessions.map((session) => session.sessionId));
      set({ sessions: [...sessions, ...items.filter((item) => !knownIds.has(item.sessionId))] });
    },
    setSearchKeyword: (searchKeyword) => set({ searchKeyword }),
    addOrUpdateSession: (item) => {
      const isSame = (session: ChatSessionListItem) => session.sessionId === item.sessionId;
      const { sessions } = get();
      const merged = { ...sessions.find(isSame), ...item };
      const others = sessions.filter((session) => !isSame(session));
      set({ sessions: sortNewestFirst([merged, ...others]) });
    },
    clearSessionUnread: (sessionId) =>
      eachSession((session) => {
        if (session.sessionId === sessionId) return { ...session, unreadCount: 0 };
        return session.boundMinichatSessionId === sessionId
          ? { ...session, boundMinichatUnreadCount: 0 }
          : session;
      }),
    clearAllSessionUnread: (agentMode) =>
      eachSession((session) => ({
        ...session,
        ...(isInSessionList(session, agentMode) && { unreadCount: 0 }),
        // A story's row also shows the unread messages of the chat that belongs to it.
        ...(agentMode !== AgentMode.Skit &&
          session.boundMinichatUnreadCount && { boundMinichatUnreadCount: 0 }),
      })),
    removeSession: ({ sessionId, toUserId }) => {
      const isRemoved = (session: ChatSessionListItem) =>
        session.sessionId === sessionId || session.toUserId === toUserId;
      const { sessions, markSessionCleared } = get();
      set({ sessions: sessions.filter((session) => !isRemoved(session)) });
      // Includes `sessionId` itself, because the session may not be in the loaded part of the list.
      const removedIds = sessions.filter(isRemoved).map((session) => session.sessionId);
      for (const id of new Set([...removedIds, sessionId])) if (id) markSessionCleared(id);
    },
    markSessionCleared: (sessionId, time = Date.now()) => {
      set({ clearedSessionAt: { ...get().clearedSessionAt, [sessionId]: time } });
      void dropUnsentUntil(sessionId, time);
      invalidateUnreadRequests();
    },
    reset: () => set(EMPTY),
  };
});

registerUserScopedReset(() => useChatListStore.getState().reset());

/**
 * Call this before a request. The returned function reports whether the session was cleared or
 * deleted in the meantime, which makes the response outdated.
 */
export function trackClearing(sessionId: string): () => boolean {
  const readClearingTime = () => useChatListStore.getState().clearedSessionAt[sessionId];
  const before = readClearingTime();
  return () => readClearingTime() !== before;
}

/** Sorts the given array itself. Sessions with the same time keep their order. */
export function sortNewestFirst(sessions: ChatSessionListItem[]): ChatSessionListItem[] {
  return sessions.sort((a, b) => (b.lastTime ?? 0) - (a.lastTime ?? 0));
}
