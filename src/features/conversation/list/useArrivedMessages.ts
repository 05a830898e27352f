import { useLayoutEffect, useState } from 'react';
import type { ChatMessage } from '@/shared/chat/message-list';
import { takeArrivedMessages } from './autoScrollRules';
import { useShown } from './useShown';

/** Calls `onArrive` with messages that were added at the end of the list, before they appear. */
export function useArrivedMessages(
  messages: readonly ChatMessage[],
  onArrive: (arrived: ChatMessage[]) => void,
): void {
  const shownMessages = useShown(messages);
  const [knownIds] = useState(() => new Set(messages.map(({ content }) => content.messageId)));
  useLayoutEffect(() => {
    const arrived = takeArrivedMessages(shownMessages, knownIds);
    for (const { content } of shownMessages) knownIds.add(content.messageId);
    if (arrived.length > 0) onArrive(arrived);
  }, [shownMessages]);
}
