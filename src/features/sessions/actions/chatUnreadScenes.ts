import { AgentMode } from '@/shared/chat/sessions';
import { NotificationScene } from '@/shared/social/notifications';
import {
  type UnreadCountByScene,
  useNotificationUnreadStore,
} from '../unread/useNotificationUnreadStore';

export const CHAT_UNREAD_SCENES = [NotificationScene.ChatSkit, NotificationScene.ChatCharacter];

export function chatUnreadSceneForAgentMode(agentMode: AgentMode): NotificationScene {
  switch (agentMode) {
    case AgentMode.Skit:
      return NotificationScene.ChatSkit;
    case AgentMode.Character:
      return NotificationScene.ChatCharacter;
    default:
      throw new Error(`没有对应的未读场景: ${agentMode}`);
  }
}

/**
 * Sets the unread counts of both session lists. A list that is missing from `counts` has no unread
 * messages. Servers may omit `counts` if it is empty.
 */
export function setChatUnreadCounts(counts: UnreadCountByScene | null | undefined): void {
  const chatCounts = CHAT_UNREAD_SCENES.map((scene) => [scene, counts?.[scene] ?? 0]);
  useNotificationUnreadStore.getState().setUnreadCountByScene(Object.fromEntries(chatCounts));
}
