import { chatUnreadSceneForAgentMode } from '@/features/sessions/actions/chatUnreadScenes';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { markNotificationSceneAllAsRead } from '@/features/sessions/unread/markNotificationSceneAllAsRead';
import { trackReport } from '@/platform/analytics/track';
import { isSignedOutError } from '@/platform/server/ApiClientError';
import { TrackEventType } from '@/shared/analytics/events';
import type { AgentMode } from '@/shared/chat/sessions';
import { WechatMenuItem } from '@/ui/display/WechatMenuItem';
import { message } from '@/ui/overlays/toast/message';

type MarkAllSessionsReadMenuItemProps = { agentMode: AgentMode; beforeMark?: () => void };

export function MarkAllSessionsReadMenuItem({
  agentMode,
  beforeMark,
}: MarkAllSessionsReadMenuItemProps) {
  const markAllRead = () => {
    beforeMark?.();
    trackReport({ event: TrackEventType.Click, name: '全部标记已读' });
    void markAllSessionsRead(agentMode);
  };
  return <WechatMenuItem title="全部标记已读" leadingIcon="check-all" onPress={markAllRead} />;
}

async function markAllSessionsRead(agentMode: AgentMode): Promise<void> {
  const scene = chatUnreadSceneForAgentMode(agentMode);
  try {
    await markNotificationSceneAllAsRead(scene);
  } catch (error) {
    if (!isSignedOutError(error)) message.error('标记失败，请稍后重试');
    return;
  }
  useChatListStore.getState().clearAllSessionUnread(agentMode);
  message.success('已全部标记为已读');
}
