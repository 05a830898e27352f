import { useEffect, useRef, useState } from 'react';
import type { ChatMessage } from '@/shared/chat/message-list';
import { findLatestStoryMessage } from './findLatestStoryChoices';

type AutoExpandInput = {
  messages: readonly ChatMessage[];
  /** The number of choices for the composer's mode. */
  optionCount: number;
  /** Whether the user wants the choices to open automatically. */
  enabled: boolean;
  /**
   * True until the latest messages have loaded. The choices don't open automatically for those
   * messages.
   */
  isRestoring: boolean;
  sending: boolean;
};

/** Manages whether the choices are open. They open on a tap, or automatically for a new message. */
export function useSkitInspirationAutoExpand({
  messages,
  optionCount,
  enabled,
  isRestoring,
  sending,
}: AutoExpandInput) {
  const [inspirationOpen, setInspirationOpen] = useState(false);
  const lastSeen = useRef<{ id?: string; time: number } | null>(null);
  const latest = findLatestStoryMessage(messages);
  const id = latest?.content.messageId;

  useEffect(() => {
    if (isRestoring || (lastSeen.current && lastSeen.current.id === id)) return;
    const time = latest?.createdAt ?? 0;
    // If the latest message is retold or deleted, an older one becomes the latest, but doesn't
    // count as new.
    const isNewMessage =
      lastSeen.current !== null && id !== undefined && time >= lastSeen.current.time;
    const opens = isNewMessage && enabled;
    // Doesn't mark the message as seen yet, because its choices may arrive later or exist only in
    // the other mode.
    if (opens && optionCount === 0) return;
    lastSeen.current = { id, time };
    if (opens) setInspirationOpen(true);
  }, [isRestoring, id, enabled, optionCount]);

  const hasStory = id !== undefined;
  useEffect(() => {
    if (!hasStory) setInspirationOpen(false);
  }, [hasStory]);
  // A separate effect. Otherwise the first message of a story would close the choices again,
  // because it can arrive while `sending` is still true.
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
