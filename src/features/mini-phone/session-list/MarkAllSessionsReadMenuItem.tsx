import { chatUnreadSceneForAgentMode } from '@/features/sessions/actions/chatUnreadScenes';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { markScenesReadAndTell } from '@/features/sessions/unread/markScenesReadAndTell';
import { trackReport } from '@/platform/analytics/track';
import { TrackEventType } from '@/shared/analytics/events';
import { AgentMode } from '@/shared/chat/sessions';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { WechatMenuItem } from '@/ui/display/WechatMenuItem';

type MarkAllSessionsReadMenuItemProps = { agentMode: AgentMode; beforeMark?: () => void };

export function MarkAllSessionsReadMenuItem({
  agentMode,
  beforeMark,
}: MarkAllSessionsReadMenuItemProps) {
  const markAllRead = () => {
    beforeMark?.();
    trackReport({ event: TrackEventType.Click, name: '全部标记已读' });
    // While the mini phone's home is hidden, the list of stories has chats, too.
    const isMixed = agentMode === AgentMode.Skit && UNSUPPORT_FEATURES.MINI_PHONE_HOME;
    const modes = isMixed ? [AgentMode.Skit, AgentMode.Character] : [agentMode];
    void markScenesReadAndTell(modes.map(chatUnreadSceneForAgentMode), () =>
      modes.forEach(useChatListStore.getState().clearAllSessionUnread),
    );
  };
  return <WechatMenuItem title="全部标记已读" leadingIcon="check-all" onPress={markAllRead} />;
}
