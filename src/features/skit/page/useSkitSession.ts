import { useRestoreSessionAndPollMessages } from '@/features/conversation/sync/useRestoreSessionAndPollMessages';
import { useChatSessionInfo } from '@/features/sessions/info/useChatSessionInfo';
import { useRefreshSessionInfoOnRefocus } from '@/features/sessions/info/useRefreshSessionInfoOnRefocus';
import { useRejectSessionMode } from '@/features/sessions/info/useRejectSessionMode';
import { useForkUpgradePrompt } from '@/features/sessions/upgrade/useForkUpgradePrompt';
import { useCurrentUser } from '@/platform/session/useGlobalAuthStore';
import { CHAT_CONSTS } from '@/shared/chat/message-content';
import { ChatSessionMode } from '@/shared/chat/sessions';

/** The session of the story page: who plays, and what was told so far. */
export function useSkitSession(sessionId: string) {
  const currentUser = useCurrentUser();
  const session = useChatSessionInfo(sessionId, null);
  const { sessionInfo, refresh } = session;
  useRefreshSessionInfoOnRefocus(sessionId, refresh);
  const { sessionReady } = useRejectSessionMode({
    sessionInfo,
    rejectedMode: ChatSessionMode.Minichat,
    reason: '当前会话是微聊，请从会话列表重新进入',
  });

  const chat = useRestoreSessionAndPollMessages({
    sessionId,
    sessionReady,
    firstMessageAt: sessionInfo?.first_message_at,
    pageSize: CHAT_CONSTS.CHAT_SKIT_DEFAULT_HISTORY_CURSOR_LIMIT,
  });

  const peer = sessionInfo?.toUser;
  useForkUpgradePrompt({
    ...peer,
    current_user_id: currentUser?.user_id,
    session_id: sessionId,
    to_user_id: peer?.user_id,
    on_after_upgrade: refresh,
  });

  return { ...session, ...chat, sessionReady };
}
