import { Hono } from 'hono';
import type { NotificationRecord } from '@/shared/social/notification-record';
import type { NotificationScene } from '@/shared/social/notifications';
import { pageByTime } from '../pageByTime';
import { Refusal, reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';
import { getNameAndAvatar } from '../world/getNameAndAvatar';
import type { Notice } from '../world/notices';
import { markRead } from '../world/sessions';
import { countUnreadByScene, countUnreadInScene, listChatsInScene } from '../world/unreadScenes';
import type { ServerUser } from '../world/users';

const PAGE_SIZE = 20;
/**
 * The app remembers the last 200 notifications that it has announced. After a longer page, it would
 * announce the forgotten ones again.
 */
const MAX_PAGE_SIZE = 100;

export function notificationsRoutes(world: World) {
  const { moments, notices } = world;
  return new Hono()
    .get('/notifications/getUnreadCount', (c) => {
      const user = requireUser(c, world);
      moments.catchUp(user);
      return reply(c, {
        unread_count: countUnreadInScene(world, user.user_id, c.req.query('scene')),
      });
    })
    .post('/notifications/getUnreadCountMap', async (c) => {
      const user = requireUser(c, world);
      const { scenes } = await c.req.json<{ scenes: NotificationScene[] }>();
      moments.catchUp(user);
      return reply(c, { unread_count_by_scene: countUnreadByScene(world, user.user_id, scenes) });
    })
    .get('/notifications/getList', (c) => {
      const user = requireUser(c, world);
      const { scene, cursor, limit, onlyUnread } = c.req.query();
      const page = pageByTime(
        notices.list(user.user_id, scene).filter(({ isRead }) => onlyUnread !== 'true' || !isRead),
        {
          timeOf: ({ createdAt }) => createdAt,
          cursor,
          pageSize: Math.min(Number(limit) || PAGE_SIZE, MAX_PAGE_SIZE),
        },
      );
      return reply(c, {
        ...page,
        items: page.items.map((notice) => describe(world, notice, user)),
      });
    })
    .post('/notifications/markAsRead', async (c) => {
      const { user_id } = requireUser(c, world);
      const { notification_id } = await c.req.json<{ notification_id: string }>();
      const notice = notices.find(notification_id, user_id);
      if (!notice) throw new Refusal('通知不存在或已删除');
      notice.isRead = true;
      return reply(c);
    })
    .post('/notifications/markAllAsRead', (c) => {
      const { user_id } = requireUser(c, world);
      const scene = c.req.query('scene');
      for (const session of listChatsInScene(world, user_id, scene)) markRead(session, user_id);
      for (const notice of notices.list(user_id, scene)) notice.isRead = true;
      return reply(c);
    });
}

function describe(world: World, notice: Notice, viewer: ServerUser): NotificationRecord {
  const actor =
    notice.actorId === undefined ? undefined : getNameAndAvatar(world, notice.actorId, viewer);
  return {
    notification_id: notice.id,
    type: notice.type,
    title: notice.title ?? '',
    content: notice.content,
    created_at: notice.createdAt,
    is_read: notice.isRead,
    actor_user_id: notice.actorId ?? '',
    actor_nickname: actor?.nickname ?? '',
    actor_avatar_url: actor?.avatar_url ?? '',
    related_type: notice.relatedType,
    related_id: notice.relatedId,
    context_id: notice.contextId ?? '',
  };
}
