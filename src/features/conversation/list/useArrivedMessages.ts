import { useLayoutEffect, useState } from 'react';
import type { ChatMessage } from '@/shared/chat/message-list';
import { useLastFocusedValue } from '@/ui/hooks/useLastFocusedValue';
import { findArrivedMessages } from './autoScrollRules';

/** Calls `onArrive` with messages that were added at the end of the list, before they appear. */
export function useArrivedMessages(
  messages: readonly ChatMessage[],
  onArrive: (arrived: ChatMessage[]) => void,
): void {
  const shownMessages = useLastFocusedValue(messages);
  const [known] = useState(() => new Map(messages.map((row) => [row.content.messageId, row])));
  useLayoutEffect(() => {
    const arrived = findArrivedMessages(shownMessages, known);
    for (const row of shownMessages) known.set(row.content.messageId, row);
    if (arrived.length > 0) onArrive(arrived);
  }, [shownMessages]);
}
