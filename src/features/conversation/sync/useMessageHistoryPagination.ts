import { useState } from 'react';
import { type ChatMessage, isStored } from '@/shared/chat/message-list';
import { sleep } from '@/shared/util/timing';
import { usePressGuard } from '@/ui/controls/usePressGuard';
import { fetchMessagesImmediate } from './fetchMessagesImmediate';

const COOL_DOWN_MS = 150;

/** Pages back through a session, one page at a time. */
export function useMessageHistoryPagination({
  sessionId,
  messages,
  firstMessageAt,
}: {
  sessionId: string;
  messages: readonly ChatMessage[];
  firstMessageAt?: number | null;
}) {
  const [isLoadingMoreHistory, setIsLoading] = useState(false);
  const [hasAsked, setHasAsked] = useState(false);
  /** The row before which the server knows nothing. */
  const [startId, setStartId] = useState<string>();
  const guard = usePressGuard();

  const oldest = messages.find(isStored);
  const isStartReached =
    oldest !== undefined &&
    (oldest.content.messageId === startId ||
      Number(oldest.createdAt) <= (firstMessageAt ?? Number.NEGATIVE_INFINITY));

  const loadOlder = async () => {
    if (isStartReached) return;
    setIsLoading(true);
    const page = await fetchMessagesImmediate(sessionId, {
      direction: 'historyCursor',
      historyCursor: oldest?.createdAt?.toString(),
    });
    if (page && !page.items?.length) setStartId(oldest?.content.messageId);
    await sleep(COOL_DOWN_MS);
    setIsLoading(false);
  };

  return {
    isLoadingMoreHistory,
    canLoadMoreHistory: !isStartReached,
    /** The end is only pointed out to who looked for older messages. */
    hasNoMoreHistory: hasAsked && isStartReached,
    handleLoadMoreHistory: () => {
      setHasAsked(true);
      return guard(loadOlder);
    },
  };
}
