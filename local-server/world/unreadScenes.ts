import { ChatSessionMode } from '@/shared/chat/sessions';
import { NotificationScene } from '@/shared/social/notifications';
import type { World } from '../world';
import { countUnread, type Session } from './sessions';

export function countUnreadByScene(
  world: World,
  userId: string,
  scenes: readonly NotificationScene[],
) {
  return Object.fromEntries(
    scenes.map((scene) => [scene, countUnreadInScene(world, userId, scene)]),
  );
}

export function countUnreadInScene(
  world: World,
  userId: string,
  scene: string | undefined,
): number {
  const notices = world.notices.list(userId, scene).filter(({ isRead }) => !isRead);
  return listChatsInScene(world, userId, scene).reduce(
    (sum, session) => sum + countUnread(session, userId),
    notices.length,
  );
}

/**
 * Returns the chats whose unread messages count for the notification scene. One scene is for story
 * chats, another for all other chats.
 */
export function listChatsInScene(
  { sessions }: World,
  userId: string,
  scene: string | undefined,
): Session[] {
  return sessions
    .listOf(userId)
    .filter(
      ({ mode }) =>
        scene ===
        (mode === ChatSessionMode.Skit
          ? NotificationScene.ChatSkit
          : NotificationScene.ChatCharacter),
    );
}
