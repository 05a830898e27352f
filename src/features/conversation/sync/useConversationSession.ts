import { useChatSessionInfo } from '@/features/sessions/info/useChatSessionInfo';
import { useRefreshSessionInfoOnRefocus } from '@/features/sessions/info/useRefreshSessionInfoOnRefocus';
import { useRejectSessionMode } from '@/features/sessions/info/useRejectSessionMode';
import { useForkUpgradePrompt } from '@/features/sessions/upgrade/useForkUpgradePrompt';
import { useCurrentUser } from '@/platform/session/useGlobalAuthStore';
import type { ChatSessionMode, RealtimeStatus } from '@/shared/chat/sessions';
import { useRestoreSessionAndPollMessages } from './useRestoreSessionAndPollMessages';

type ConversationSessionOptions = {
  sessionId: string;
  /** If the session has this mode, the page closes and shows `reason`. */
  rejectedMode: ChatSessionMode;
  reason: string;
  pageSize?: number;
  realtimeStatus?: RealtimeStatus | null;
  setRealtimeStatus?: (status: RealtimeStatus | null) => void;
};

/**
 * Loads the session info and the messages for chat and story pages. Also offers to upgrade the
 * user's copy.
 */
export function useConversationSession({
  sessionId,
  rejectedMode,
  reason,
  pageSize,
  realtimeStatus = null,
  setRealtimeStatus,
}: ConversationSessionOptions) {
  const currentUser = useCurrentUser();
  const session = useChatSessionInfo(sessionId, realtimeStatus);
  const { sessionInfo, refresh } = session;
  useRefreshSessionInfoOnRefocus(sessionId, refresh);
  const { sessionReady } = useRejectSessionMode({ sessionInfo, rejectedMode, reason });

  const conversation = useRestoreSessionAndPollMessages({
    sessionId,
    sessionReady,
    firstMessageAt: sessionInfo?.first_message_at,
    pageSize,
    setRealtimeStatus,
  });

  const peer = sessionInfo?.toUser;
  useForkUpgradePrompt({
    ...peer,
    current_user_id: currentUser?.user_id,
    session_id: sessionId,
    to_user_id: peer?.user_id,
    on_after_upgrade: refresh,
  });

  return { ...session, ...conversation, sessionReady, currentUser };
}
