import { useEffect, useState } from 'react';
import { type ChatMessage, isStored, type MessageLoadOpts } from '@/shared/chat/message-list';
import { sleep } from '@/shared/util/timing';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { fetchMessagesImmediate } from './fetchMessagesImmediate';
import { getSessionMessages } from './sessionMessages';

const COOL_DOWN_MS = 150;

/** Loads the older messages of a session, one page at a time. */
export function useMessageHistoryPagination({
  sessionId,
  messages,
  isFresh,
  firstMessageAt,
}: {
  sessionId: string;
  messages: readonly ChatMessage[];
  /**
   * Whether the latest page has loaded. Older messages load only afterwards, because that page may
   * replace the whole list.
   */
  isFresh: boolean;
  firstMessageAt?: number | null;
}) {
  const [isLoadingMoreHistory, setIsLoading] = useState(false);
  const [isWaiting, setIsWaiting] = useState(false);
  const [hasRequestedOlder, setHasRequestedOlder] = useState(false);
  /** Id of the session's first message, once it is known. */
  const [startId, setStartId] = useState<string>();
  const guard = usePressGuard();

  const oldest = messages.find(isStored);
  const isFirstMessageTimeReached =
    oldest !== undefined &&
    Number(oldest.createdAt) <= (firstMessageAt ?? Number.NEGATIVE_INFINITY);
  const isStartReached =
    isFirstMessageTimeReached || (oldest !== undefined && oldest.content.messageId === startId);
  const markStartReached = () => setStartId(readOldest(sessionId)?.content.messageId);

  // The loaded page may have ended between messages with the same time as the session's first one.
  // This loads the rest of them.
  useEffect(() => {
    if (!isFresh || !isFirstMessageTimeReached) return;
    const sameTimeOpts = loadOptsBefore(Number(oldest.createdAt) + 1);
    void fetchMessagesImmediate(sessionId, sameTimeOpts, { silentError: true });
  }, [isFresh, isFirstMessageTimeReached]);

  const loadOlder = async () => {
    if (isStartReached) return;
    setIsLoading(true);
    if ((await loadOlderMessages(sessionId)) === 'start') markStartReached();
    await sleep(COOL_DOWN_MS);
    setIsLoading(false);
  };
  useEffect(() => {
    if (!isFresh || !isWaiting) return;
    setIsWaiting(false);
    void guard(loadOlder);
  }, [isFresh]);

  return {
    isLoadingMoreHistory: isLoadingMoreHistory || isWaiting,
    canLoadMoreHistory: oldest !== undefined && !isStartReached,
    /** True only after the user has tried to load older messages. */
    hasNoMoreHistory: hasRequestedOlder && isStartReached,
    markStartReached,
    handleLoadMoreHistory: () => {
      setHasRequestedOlder(true);
      return isFresh ? guard(loadOlder) : setIsWaiting(true);
    },
  };
}

const readOldest = (sessionId: string) => getSessionMessages(sessionId).find(isStored);

function loadOptsBefore(time: number): MessageLoadOpts {
  return { direction: 'historyCursor', historyCursor: String(time) };
}

/**
 * Loads older messages. The first request includes the time of the oldest message, because the
 * previous page may have ended between messages with the same time. If it finds nothing older, a
 * second request starts before that time.
 */
async function loadOlderMessages(sessionId: string): Promise<'start' | undefined> {
  const oldest = readOldest(sessionId);
  if (!oldest) {
    await fetchMessagesImmediate(sessionId, { direction: 'historyCursor' });
    return;
  }
  const time = Number(oldest.createdAt);
  for (const before of [time + 1, time]) {
    const page = await fetchMessagesImmediate(sessionId, loadOptsBefore(before));
    if (!page) return;
    if (!page.items?.length) return 'start';
    if (readOldest(sessionId)?.content.messageId !== oldest.content.messageId) return;
  }
}
