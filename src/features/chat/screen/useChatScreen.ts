import { useEffect, useState } from 'react';
import { useConversationSession } from '@/features/conversation/sync/useConversationSession';
import { trackReport } from '@/platform/analytics/track';
import { AnalyticsEventName } from '@/shared/analytics/events';
import { AgentRole, ChatSessionMode, type RealtimeStatus } from '@/shared/chat/sessions';
import { useRunFrontSkill } from './useRunFrontSkill';

/** Loads the chat's session, runs the handlers for skill output and reports the visit. */
export function useChatScreen({ sessionId, toUserId }: { sessionId: string; toUserId: string }) {
  const [realtimeStatus, setRealtimeStatus] = useState<RealtimeStatus | null>(null);
  const session = useConversationSession({
    sessionId,
    rejectedMode: ChatSessionMode.Skit,
    reason: '当前会话是剧情玩法，请从「进入剧本」打开',
    realtimeStatus,
    setRealtimeStatus,
  });

  const showSkillExecute = session.sessionInfo?.toUser.agent_role === AgentRole.CreationHelper;
  useRunFrontSkill({ messages: session.messages, enabled: showSkillExecute });

  useEffect(() => {
    trackReport({
      event: AnalyticsEventName.ChatSessionOpen,
      extra: { session_id: sessionId, to_user_id: toUserId },
    });
  }, [toUserId]);

  return { ...session, realtimeStatus, showSkillExecute };
}
