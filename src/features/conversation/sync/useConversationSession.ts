import { useChatSessionInfo } from '@/features/sessions/info/useChatSessionInfo';
import { useRefreshSessionInfoOnRefocus } from '@/features/sessions/info/useRefreshSessionInfoOnRefocus';
import { useRejectSessionMode } from '@/features/sessions/info/useRejectSessionMode';
import { useForkUpgradePrompt } from '@/features/sessions/upgrade/useForkUpgradePrompt';
import { useCurrentUser } from '@/platform/session/useGlobalAuthStore';
import type { ChatSessionMode, RealtimeStatus } from '@/shared/chat/sessions';
import { useRestoreSessionAndPollMessages } from './useRestoreSessionAndPollMessages';

type ConversationSessionOptions = {
  sessionId: string;
  /** Sessions of this mode belong on another page. The user then sees `reason`. */
  rejectedMode: ChatSessionMode;
  reason: string;
  pageSize?: number;
  realtimeStatus?: RealtimeStatus | null;
  setRealtimeStatus?: (status: RealtimeStatus | null) => void;
};

/**
 * Loads what chat and story pages have in common: the session info and the messages. Also offers
 * the upgrade of the user's copy.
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
