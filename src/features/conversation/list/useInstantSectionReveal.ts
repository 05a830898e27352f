import { useState } from 'react';
import type { ChatMessage } from '@/shared/chat/message-list';
import { isIncomingLlmMessage } from '../typewriter/groups';
import { useArrivedMessages } from './useArrivedMessages';

/** Returns the id of the reply whose beginning the list should scroll to, or null. */
export function useInstantSectionReveal({
  messages,
  enabled,
}: {
  messages: readonly ChatMessage[];
  enabled: boolean;
}): string | null {
  const [revealedId, setRevealedId] = useState(() => {
    // A new story has only its opening and is shown from the beginning. Others open at their end.
    const opening = enabled && messages.length === 1 && messages.find(isIncomingLlmMessage);
    return opening ? opening.content.messageId : null;
  });
  useArrivedMessages(messages, (arrived) => {
    const reply = arrived.find(isIncomingLlmMessage);
    if (reply) setRevealedId(enabled ? reply.content.messageId : null);
  });
  return enabled ? revealedId : null;
}
