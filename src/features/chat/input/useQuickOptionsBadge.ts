import { useMemo, useState } from 'react';
import { apiChatGenerateQuickOptions } from '@/features/conversation/api';
import { applyEnergySnapshot } from '@/platform/energy/energyBalances';
import type { ChatMessage } from '@/shared/chat/message-list';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { getQuickOptionsFromMessages } from './quickOptions';

type QuickOptionsInput = {
  messages: readonly ChatMessage[];
  /** Absent where nobody makes up replies. */
  regenerate?: { sessionId: string; toUserId: string };
};

/** The suggested replies, made up anew on request, and whether there are unseen ones. */
export function useQuickOptionsBadge({ messages, regenerate }: QuickOptionsInput) {
  const source = useMemo(() => getQuickOptionsFromMessages(messages), [messages]);
  const { sourceMessageId } = source;
  const [acknowledgedId, setAcknowledgedId] = useState<string>();
  const [regenerated, setRegenerated] = useState<{ choices: string[]; sourceMessageId?: string }>();
  const [isLoading, setLoading] = useState(false);
  const [error, setError] = useState<unknown>();
  const guard = usePressGuard();

  // Also drops an answer that arrives after newer suggestions.
  if (regenerated && regenerated.sourceMessageId !== sourceMessageId) setRegenerated(undefined);

  return {
    dialogueChoices: regenerated?.choices ?? source.dialogue_choices,
    showQuickOptionsBadge:
      sourceMessageId !== undefined &&
      source.sourceMessageIndex === messages.length - 1 &&
      sourceMessageId !== acknowledgedId,
    onAcknowledge: () => setAcknowledgedId(sourceMessageId),
    regenerateLoading: isLoading,
    regenerateError: error,
    regenerateDialogueChoices:
      regenerate &&
      (() =>
        guard(async () => {
          setLoading(true);
          try {
            const answer = await apiChatGenerateQuickOptions({ bodyParams: regenerate });
            setRegenerated({ choices: answer.quickOptions.dialogue_choices, sourceMessageId });
            setError(undefined);
            applyEnergySnapshot(answer.balances);
          } catch (failure) {
            setError(failure); // the server client has shown it
          } finally {
            setLoading(false);
          }
        })),
  };
}
