import { useCallback, useEffect, useState } from 'react';
import { markChatSessionRead } from '@/features/sessions/actions/markChatSessionRead';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import { CHAT_CONSTS } from '@/shared/chat/message-content';
import { type ChatMessage, isStored } from '@/shared/chat/message-list';
import type { ChatMessagesPage, SessionRelationship } from '@/shared/chat/records';
import type { RealtimeStatus } from '@/shared/chat/sessions';
import { useFocusedForeground } from '@/ui/hooks/useFocusedForeground';
import type { SetMessages } from '../types';
import { setSessionMessages, trimToLastPage, useSessionMessages } from './sessionMessages';
import { createSessionPoller } from './sessionPoller';
import { useMessageHistoryPagination } from './useMessageHistoryPagination';

type Closeness = { intimacyScore: number | null; relationship: SessionRelationship | null };

/** Last known values by session id, so that a reopened page shows its full header at once. */
const knownCloseness = new Map<string, Closeness>();

registerUserScopedReset(() => knownCloseness.clear());

type SessionMessagesOptions = {
  sessionId: string;
  /** Whether the page may show the session. No messages are requested until this is true. */
  sessionReady: boolean;
  firstMessageAt?: number | null;
  /** Number of messages in the server's latest page. */
  pageSize?: number;
  setRealtimeStatus?: (status: RealtimeStatus | null) => void;
};

/**
 * Provides a session's messages, at first those of an earlier visit, and polls for new ones while
 * the page is in front. A page that can switch sessions must use the session id as its `key`.
 */
export function useRestoreSessionAndPollMessages({
  sessionId,
  sessionReady,
  firstMessageAt,
  pageSize = CHAT_CONSTS.CHAT_DEFAULT_HISTORY_CURSOR_LIMIT,
  setRealtimeStatus,
}: SessionMessagesOptions) {
  const messages = useSessionMessages(sessionId);
  const setMessages = useCallback<SetMessages>((next) => setSessionMessages(sessionId, next), []);
  const [isFresh, setIsFresh] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const { markStartReached, ...history } = useMessageHistoryPagination({
    sessionId,
    messages,
    isFresh,
    firstMessageAt,
  });

  const [closeness, setCloseness] = useState<Closeness>(
    () => knownCloseness.get(sessionId) ?? { intimacyScore: null, relationship: null },
  );
  useEffect(() => void knownCloseness.set(sessionId, closeness), [closeness]);
  const applyPage = (page: ChatMessagesPage, { isFromStart }: { isFromStart: boolean }) => {
    setIsFresh(true);
    setHasFailed(false);
    if (isFromStart) markStartReached();
    setRealtimeStatus?.(page.realtime_status ?? null);
    setCloseness((current) => {
      const { intimacy_score = current.intimacyScore, relationship = current.relationship } = page;
      const next = { intimacyScore: intimacy_score, relationship };
      return JSON.stringify(current) === JSON.stringify(next) ? current : next;
    });
  };
  const [poller] = useState(() =>
    createSessionPoller(sessionId, applyPage, (failuresInARow) => {
      setHasFailed(true);
      // After a single failure, the counterpart is probably still typing.
      if (failuresInARow > 1) setRealtimeStatus?.(null);
    }),
  );
  useEffect(() => () => trimToLastPage(sessionId, pageSize), []);

  const isInFront = useFocusedForeground() && sessionReady;
  useEffect(() => {
    if (!isInFront) return;
    poller.startPolling();
    return poller.stopPolling;
  }, [isInFront]);

  const newestIncomingId = messages.findLast(isStoredIncoming)?.content.messageId;
  useEffect(() => {
    if (!isInFront || !isFresh) return;
    markChatSessionRead(sessionId).catch((error) => console.warn('[chat] 标记已读失败:', error));
  }, [isInFront, isFresh, newestIncomingId]);

  return {
    messages,
    setMessages,
    /** True until the latest page has loaded, unless messages of an earlier visit can be shown. */
    isRestoring: !isFresh && !messages.some(isStored),
    /** Whether the latest page has loaded. Until then, messages may be from an earlier visit. */
    isFresh,
    /** True after a failed poll. Polling continues anyway. */
    hasFailed,
    retryLoading: () => {
      setHasFailed(false);
      poller.pollNow();
    },
    ...closeness,
    pollNow: poller.pollNow,
    ...history,
  };
}

function isStoredIncoming(row: ChatMessage): boolean {
  return row.displayRole !== 'from' && isStored(row);
}
