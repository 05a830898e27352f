import { useMemo, useState } from 'react';
import { create } from 'zustand';
import { apiChatGenerateQuickOptions } from '@/features/conversation/api';
import { applyBalancesFrom } from '@/platform/energy/energyBalances';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import type { ChatMessage } from '@/shared/chat/message-list';
import { getQuickOptionsFromMessages } from './quickOptions';

type Regenerated = { isLoading?: boolean; choices?: string[]; sourceMessageId?: string };

/** Generated replies by session id. They cost energy, so they survive leaving the chat. */
const useRegeneratedStore = create<Record<string, Regenerated>>()(() => ({}));

registerUserScopedReset(() => useRegeneratedStore.setState({}, true));

type QuickOptionsInput = {
  messages: readonly ChatMessage[];
  /** Absent if no replies can be generated, as in chats between users. */
  regenerate?: { sessionId: string; toUserId: string };
};

/**
 * Returns the suggested replies, a function to generate new ones, and whether to show the badge.
 */
export function useQuickOptionsBadge({ messages, regenerate }: QuickOptionsInput) {
  const source = useMemo(() => getQuickOptionsFromMessages(messages), [messages]);
  const { sourceMessageId } = source;
  const [acknowledgedId, setAcknowledgedId] = useState<string>();
  const [error, setError] = useState<unknown>();
  const regenerated = useRegeneratedStore((all) => all[regenerate?.sessionId ?? '']);
  // Generated replies are ignored once a newer message has suggestions of its own, even if the
  // generated ones arrive after that message.
  const isNewest = regenerated?.sourceMessageId === sourceMessageId;

  const generate = async (bodyParams: { sessionId: string; toUserId: string }) => {
    const { sessionId } = bodyParams;
    const change = (changes: Regenerated) =>
      useRegeneratedStore.setState((all) => ({ [sessionId]: { ...all[sessionId], ...changes } }));
    if (useRegeneratedStore.getState()[sessionId]?.isLoading) return;
    change({ isLoading: true });
    try {
      const { quickOptions } = await applyBalancesFrom(() =>
        apiChatGenerateQuickOptions({ bodyParams }),
      );
      change({ choices: quickOptions.dialogue_choices, sourceMessageId });
      setError(undefined);
    } catch (failure) {
      setError(failure); // `apiClient` has already shown it
    } finally {
      change({ isLoading: false });
    }
  };

  return {
    dialogueChoices: (isNewest && regenerated?.choices) || source.dialogue_choices,
    showQuickOptionsBadge:
      sourceMessageId !== undefined &&
      source.sourceMessageIndex === messages.length - 1 &&
      sourceMessageId !== acknowledgedId,
    onAcknowledge: () => setAcknowledgedId(sourceMessageId),
    regenerateLoading: regenerated?.isLoading === true,
    regenerateError: error,
    regenerateDialogueChoices: regenerate && (() => generate(regenerate)),
  };
}
