import { useState } from 'react';
import type { ChatMessage } from '@/shared/chat/message-list';
import { isIncomingLlmMessage } from '../typewriter/groups';
import { useArrivedMessages } from './useArrivedMessages';

/** Returns the id of the newest reply if the list should scroll to its beginning, or else null. */
export function useInstantSectionReveal({
  messages,
  enabled,
}: {
  messages: readonly ChatMessage[];
  enabled: boolean;
}): string | null {
  const [revealedId, setRevealedId] = useState<string | null>(null);
  useArrivedMessages(messages, (arrived) => {
    const reply = arrived.find(isIncomingLlmMessage);
    if (reply) setRevealedId(enabled ? reply.content.messageId : null);
  });
  return enabled ? revealedId : null;
}
