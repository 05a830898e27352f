import { useCallback, useEffect, useState } from 'react';
import { showFailure } from '@/platform/server/showFailure';
import { type ChatMessage, isStored } from '@/shared/chat/message-list';
import { useFocusedForeground } from '@/ui/hooks/useFocusedForeground';
import { useNewest } from '@/ui/hooks/useNewest';
import { usePageClosed } from '@/ui/hooks/usePageClosed';
import { createSectionMediaActions } from './createSectionMediaActions';
import { notifySkitSectionMediaResult } from './notifySkitSectionMediaResult';
import type { CharacterRefer } from './prompt/openSkitSectionMediaModifyPrompt';
import { SkitSectionMediaClient } from './SkitSectionMediaClient';
import { SkitSectionMediaIconRow } from './SkitSectionMediaIconRow';

type SectionMediaOptions = {
  sessionId: string;
  messages: readonly ChatMessage[];
  /** Offered as reference images when the player edits a prompt. */
  characterRefer?: CharacterRefer | null;
};

/** Returns the props that let the story's message list show and generate images and videos. */
export function useSkitSectionMedia({ sessionId, messages, characterRefer }: SectionMediaOptions) {
  const newest = useNewest({ sessionId, messages, characterRefer });
  const [storyClosedController] = useState(() => new AbortController());
  usePageClosed(() => storyClosedController.abort());
  const [actions] = useState(() =>
    createSectionMediaActions(() => newest.current, storyClosedController.signal),
  );

  const hasMessages = messages.some(isStored);
  const canResume = useFocusedForeground() && hasMessages;
  useEffect(() => {
    if (canResume) void resume(sessionId, newest.current.messages);
  }, [canResume, sessionId]);

  const renderSectionMedia = useCallback(
    (message: ChatMessage) => (
      <SkitSectionMediaIconRow
        message={message}
        onGenerate={actions.generate}
        onItemPress={actions.openItemActions}
        onOpenSettings={actions.openHabitSettings}
      />
    ),
    [],
  );
  return { onSectionMedia: actions.generate, renderSectionMedia };
}

/** Waits for pending items and then shows their results. */
async function resume(sessionId: string, messages: readonly ChatMessage[]): Promise<void> {
  try {
    const results = await SkitSectionMediaClient.resumeFromMessages(sessionId, messages);
    for (const result of results) notifySkitSectionMediaResult(result);
  } catch (error) {
    showFailure(error);
  }
}
