import { useEffect, useRef } from 'react';
import { lightImpact } from '@/platform/device/haptics';
import { isLocalBillingNotice, isVisibleMessage } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';

const isIncoming = (row: ChatMessage) =>
  row.displayRole === 'to' && isVisibleMessage(row.content) && !isLocalBillingNotice(row);

/** A new message of the counterpart is felt; one that comes with the history is not. */
export function useIncomingMessageHaptic({
  messages,
  enabled = true,
}: {
  messages: readonly ChatMessage[];
  enabled?: boolean;
}): void {
  const knownIds = useRef<Set<string>>(undefined);

  useEffect(() => {
    const ids = messages.filter(isIncoming).map(({ content }) => content.messageId);
    const newest = ids.at(-1);
    if (enabled && newest && knownIds.current && !knownIds.current.has(newest)) lightImpact();
    knownIds.current = new Set([...(knownIds.current ?? []), ...ids]);
  }, [messages, enabled]);
}
