import { useCallback, useEffect, useState } from 'react';
import { markChatSessionRead } from '@/features/sessions/actions/markChatSessionRead';
import { type ChatMessage, isStored } from '@/shared/chat/message-list';
import type { ChatMessagesPage, SessionRelationship } from '@/shared/chat/records';
import type { RealtimeStatus } from '@/shared/chat/sessions';
import { useFocusedForeground } from '@/ui/time/useFocusedForeground';
import type { SetMessages } from '../types';
import { isUnsent, setSessionMessages, useSessionMessages } from './sessionMessages';
import { createSessionPoller } from './sessionPoller';
import { useMessageHistoryPagination } from './useMessageHistoryPagination';

type SessionMessagesOptions = {
  sessionId: string;
  /** Nothing is asked for before the page knows that it may show the session. */
  sessionReady: boolean;
  firstMessageAt?: number | null;
  setRealtimeStatus?: (status: RealtimeStatus | null) => void;
};

/**
 * The messages of one session on its page: the latest ones at first, then all that comes while the
 * page is in front. A page that can change its session takes the session id as its key.
 */
export function useRestoreSessionAndPollMessages({
  sessionId,
  sessionReady,
  firstMessageAt,
  setRealtimeStatus,
}: SessionMessagesOptions) {
  const messages = useSessionMessages(sessionId);
  const setMessages = useCallback<SetMessages>((next) => setSessionMessages(sessionId, next), []);
  const { noteStart, ...history } = useMessageHistoryPagination({
    sessionId,
    messages,
    firstMessageAt,
  });

  const [isRestoring, setIsRestoring] = useState(true);
  const [intimacyScore, setIntimacyScore] = useState<number | null>(null);
  const [relationship, setRelationship] = useState<SessionRelationship | null>(null);
  const takePage = (page: ChatMessagesPage, { isFromStart }: { isFromStart: boolean }) => {
    setIsRestoring(false);
    if (isFromStart) noteStart();
    setRealtimeStatus?.(page.realtime_status ?? null);
    if (page.intimacy_score !== undefined) setIntimacyScore(page.intimacy_score);
    const { relationship: next } = page;
    if (next === undefined) return;
    setRelationship((held) => (JSON.stringify(held) === JSON.stringify(next) ? held : next));
  };
  const [poller] = useState(() => createSessionPoller(sessionId, takePage));
  // Of a former visit only what did not reach the server is kept; its latest page brings the rest.
  useEffect(() => setMessages((rows) => rows.filter(isUnsent)), []);

  const isInFront = useFocusedForeground() && sessionReady;
  const { isLoadingMoreHistory } = history;
  useEffect(() => {
    if (!isInFront || isLoadingMoreHistory) return;
    poller.startPolling();
    return poller.stopPolling;
  }, [isInFront, isLoadingMoreHistory]);

  const newestIncomingId = messages.findLast(isStoredIncoming)?.content.messageId;
  useEffect(() => {
    if (!isInFront || isRestoring) return;
    markChatSessionRead(sessionId).catch((error) => console.warn('[chat] 标记已读失败:', error));
  }, [isInFront, isRestoring, newestIncomingId]);

  return {
    messages,
    setMessages,
    isRestoring,
    intimacyScore,
    relationship,
    pollNow: poller.pollNow,
    ...history,
  };
}

function isStoredIncoming(row: ChatMessage): boolean {
  return row.displayRole !== 'from' && isStored(row);
}
