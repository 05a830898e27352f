import { useEffect } from 'react';
import {
  formatBillingInsufficientText,
  isAiEnergyInsufficient,
  withBillingInsufficientAtEnd,
} from '@/features/conversation/billing/billingRow';
import {
  getSessionMessages,
  setSessionMessages,
} from '@/features/conversation/sync/sessionMessages';
import {
  isAgentActionResultMessage,
  useSessionRuntimeStore,
} from '@/features/sessions/stores/useSessionRuntimeStore';
import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { isLocalBillingNotice } from '@/shared/chat/message-content';
import { type ChatMessage, isStored } from '@/shared/chat/message-list';
import { useFocusedForeground } from '@/ui/hooks/useFocusedForeground';
import { message as toast } from '@/ui/overlays/toast/message';

/**
 * Extra time for an overdue reply after the player returns, because the next polls may bring it.
 */
const RESUME_CATCH_UP_GRACE_MS = 10_000;

const readPending = (sessionId: string) =>
  useSessionRuntimeStore.getState().sessions[sessionId]?.pending_action;

/**
 * Allows one story action at a time, even if the player leaves the page. A reply, a failure, an
 * energy notice or a timeout releases the lock.
 */
export function useSkitActionGuard({
  sessionId,
  messages,
}: {
  sessionId: string;
  messages: readonly ChatMessage[];
}) {
  const pending = useSessionRuntimeStore((state) => state.sessions[sessionId]?.pending_action);

  useEffect(() => {
    if (!pending) return;
    const releasesLock = (row: ChatMessage) =>
      isLocalBillingNotice(row) ||
      (isAgentActionResultMessage(row) &&
        !pending.baseline_agent_message_ids.includes(row.content.messageId) &&
        Number(row.createdAt ?? 0) >= pending.baseline_latest_message_created_at);
    if (!messages.some(releasesLock)) return;
    const { generation } = pending;
    useSessionRuntimeStore.getState().releaseAction({ session_id: sessionId, generation });
  }, [sessionId, messages, pending]);

  // Replies only arrive while the page is in front.
  const isInFront = useFocusedForeground();
  useEffect(() => {
    if (!pending || !isInFront) return;
    const handleTimeout = () => {
      const { generation } = pending;
      if (readPending(sessionId)?.generation !== generation) return;
      // Unlike `releaseExpiredAction`, this works even if the clock has been set back.
      useSessionRuntimeStore.getState().releaseAction({ session_id: sessionId, generation });
      toast.error('等待回复超时，请重试');
    };
    const left = pending.expires_at - Date.now();
    const timer = setTimeout(handleTimeout, left > 0 ? left : RESUME_CATCH_UP_GRACE_MS);
    return () => clearTimeout(timer);
  }, [sessionId, pending, isInFront]);

  return {
    /** Whether a reply of the story is pending, which disables the controls. */
    sending: pending !== undefined && pending.expires_at > Date.now(),
    /** Also true while an overdue reply may still arrive. */
    hasPendingAction: pending !== undefined,
    runSkitAction: (action: () => Promise<unknown>) => runSkitAction(sessionId, action),
  };
}

/**
 * Runs the action and returns true. Returns false without running it if another one is pending or
 * the energy has run out. Rejects with the action's own error.
 */
async function runSkitAction(sessionId: string, action: () => Promise<unknown>): Promise<boolean> {
  if (isAiEnergyInsufficient()) {
    toast.error(formatBillingInsufficientText(useEnergyStore.getState().energy_total));
    return false;
  }
  const { beginAction, releaseAction } = useSessionRuntimeStore.getState();
  // Leaves out unsent messages, because they have the phone's time. If its clock is fast, the reply
  // would seem older than them and would be ignored.
  const stored = getSessionMessages(sessionId).filter(isStored);
  const generation = beginAction({ session_id: sessionId, messages: stored });
  if (generation === undefined) return false;
  // Removes the energy notice of an earlier turn, because it would release the lock.
  setSessionMessages(sessionId, (rows) =>
    rows.some(isLocalBillingNotice) ? withBillingInsufficientAtEnd(rows, {}) : rows,
  );
  try {
    await action();
  } catch (error) {
    releaseAction({ session_id: sessionId, generation });
    throw error;
  }
  return true;
}
