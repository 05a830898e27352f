import { useEffect, useRef } from 'react';
import { ChatMessageType } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { FrontSkill } from './FrontSkill';

const FRESH_FOR_MS = 30_000;

/** Passes each recent skill output to its registered handler, once. */
export function useRunFrontSkill({
  messages,
  enabled = true,
}: {
  messages: readonly ChatMessage[];
  enabled?: boolean;
}): void {
  const handledIds = useRef(new Set<string>());

  useEffect(() => {
    if (!enabled) return;
    for (const { content, createdAt = 0 } of messages) {
      if (content.type !== ChatMessageType.SystemSkillReturn || content.error) continue;
      const isFresh = Date.now() - createdAt <= FRESH_FOR_MS;
      if (!isFresh || !content.messageId || handledIds.current.has(content.messageId)) continue;
      handledIds.current.add(content.messageId);
      FrontSkill.run(content.skillId, content.output);
    }
  }, [messages, enabled]);
}
