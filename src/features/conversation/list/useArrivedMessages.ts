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
  const [knownIds] = useState(() => new Set(messages.map(({ content }) => content.messageId)));
  useLayoutEffect(() => {
    const arrived = findArrivedMessages(shownMessages, knownIds);
    for (const { content } of shownMessages) knownIds.add(content.messageId);
    if (arrived.length > 0) onArrive(arrived);
  }, [shownMessages]);
}
