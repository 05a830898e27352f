import { useEffect, useRef, useState } from 'react';
import type { ChatMessage } from '@/shared/chat/message-list';
import { findLatestStoryMessage } from './findLatestStoryChoices';

type AutoExpandInput = {
  messages: readonly ChatMessage[];
  /** How many choices there are in the composer's mode. */
  optionCount: number;
  /** The user's setting. */
  enabled: boolean;
  /** What the list holds meanwhile is no news. */
  isRestoring: boolean;
  sending: boolean;
};

/** Whether the choices are open: by hand, or by themselves for what the story says from now on. */
export function useSkitInspirationAutoExpand({
  messages,
  optionCount,
  enabled,
  isRestoring,
  sending,
}: AutoExpandInput) {
  const [inspirationOpen, setInspirationOpen] = useState(false);
  const seen = useRef<{ id?: string; time: number } | null>(null);
  const latest = findLatestStoryMessage(messages);
  const id = latest?.content.messageId;

  useEffect(() => {
    if (isRestoring || (seen.current && seen.current.id === id)) return;
    const time = latest?.createdAt ?? 0;
    // A retelling or a deletion uncovers an older message: that is no news.
    const isNews = seen.current !== null && id !== undefined && time >= seen.current.time;
    const opens = isNews && enabled;
    // Choices may still come, or there may be some in the other mode.
    if (opens && optionCount === 0) return;
    seen.current = { id, time };
    if (opens) setInspirationOpen(true);
  }, [isRestoring, id, enabled, optionCount]);

  const hasStory = id !== undefined;
  useEffect(() => {
    if (!hasStory) setInspirationOpen(false);
  }, [hasStory]);
  // For itself: the first words of a story come while its answer still counts as awaited.
  useEffect(() => {
    if (sending) setInspirationOpen(false);
  }, [sending]);

  return {
    inspirationOpen,
    showInspiration: inspirationOpen && !sending,
    toggleInspiration: () => setInspirationOpen((isOpen) => !isOpen),
    closeInspiration: () => setInspirationOpen(false),
  };
}
