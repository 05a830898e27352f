import {
  CHAT_UNREAD_SCENES,
  chatUnreadSceneForAgentMode,
} from '@/features/sessions/actions/chatUnreadScenes';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { markScenesReadWithToast } from '@/features/sessions/unread/markScenesReadWithToast';
import { trackReport } from '@/platform/analytics/track';
import { TrackEventType } from '@/shared/analytics/events';
import type { AgentMode } from '@/shared/chat/sessions';
import { WechatMenuItem } from '@/ui/display/WechatMenuItem';

type MarkAllSessionsReadMenuItemProps = { agentMode?: AgentMode; beforeMark?: () => void };

export function MarkAllSessionsReadMenuItem({
  agentMode,
  beforeMark,
}: MarkAllSessionsReadMenuItemProps) {
  const markAllRead = () => {
    beforeMark?.();
    trackReport({ event: TrackEventType.Click, name: '全部标记已读' });
    const scenes = agentMode ? [chatUnreadSceneForAgentMode(agentMode)] : CHAT_UNREAD_SCENES;
    void markScenesReadWithToast(scenes, () =>
      useChatListStore.getState().clearAllSessionUnread(agentMode),
    );
  };
  return <WechatMenuItem title="全部标记已读" leadingIcon="check-all" onPress={markAllRead} />;
}
