import { useEffect, useState } from 'react';
import { useRestoreSessionAndPollMessages } from '@/features/conversation/sync/useRestoreSessionAndPollMessages';
import { useChatSessionInfo } from '@/features/sessions/info/useChatSessionInfo';
import { useRefreshSessionInfoOnRefocus } from '@/features/sessions/info/useRefreshSessionInfoOnRefocus';
import { useRejectSessionMode } from '@/features/sessions/info/useRejectSessionMode';
import { useForkUpgradePrompt } from '@/features/sessions/upgrade/useForkUpgradePrompt';
import { trackReport } from '@/platform/analytics/track';
import { useCurrentUser } from '@/platform/session/useGlobalAuthStore';
import { AnalyticsEventName } from '@/shared/analytics/events';
import { AgentRole, ChatSessionMode, type RealtimeStatus } from '@/shared/chat/sessions';
import { useRunFrontSkill } from './useRunFrontSkill';

/** The session of the chat page: who talks, what was said, and what the page does by itself. */
export function useChatScreen({ sessionId, toUserId }: { sessionId: string; toUserId: string }) {
  const currentUser = useCurrentUser();
  const [realtimeStatus, setRealtimeStatus] = useState<RealtimeStatus | null>(null);
  const session = useChatSessionInfo(sessionId, realtimeStatus);
  const { sessionInfo, refresh } = session;
  useRefreshSessionInfoOnRefocus(sessionId, refresh);
  const { sessionReady } = useRejectSessionMode({
    sessionInfo,
    rejectedMode: ChatSessionMode.Skit,
    reason: '当前会话是剧情玩法，请从「进入剧本」打开',
  });

  const chat = useRestoreSessionAndPollMessages({
    sessionId,
    sessionReady,
    firstMessageAt: sessionInfo?.first_message_at,
    setRealtimeStatus,
  });

  const peer = sessionInfo?.toUser;
  const showSkillExecute = peer?.agent_role === AgentRole.CreationHelper;
  useRunFrontSkill({ messages: chat.messages, enabled: showSkillExecute });
  useForkUpgradePrompt({
    ...peer,
    current_user_id: currentUser?.user_id,
    session_id: sessionId,
    to_user_id: peer?.user_id,
    on_after_upgrade: refresh,
  });

  useEffect(() => {
    trackReport({
      event: AnalyticsEventName.ChatSessionOpen,
      extra: { session_id: sessionId, to_user_id: toUserId },
    });
  }, [toUserId]);

  return { ...session, ...chat, sessionReady, currentUser, realtimeStatus, showSkillExecute };
}
