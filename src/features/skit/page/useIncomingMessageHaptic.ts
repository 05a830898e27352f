import { useEffect, useRef } from 'react';
import { lightImpact } from '@/platform/device/haptics';
import { isLocalBillingNotice, isVisibleMessage } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';

const isIncoming = (row: ChatMessage) =>
  row.displayRole === 'to' && isVisibleMessage(row.content) && !isLocalBillingNotice(row);

/** Vibrates for a new incoming message, but not for one that loads with the history. */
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
