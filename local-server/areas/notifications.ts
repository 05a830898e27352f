import { Hono } from 'hono';
import type { NotificationScene } from '@/shared/social/notifications';
import { reply } from '../reply';
import { signedIn } from '../signedIn';
import type { World } from '../world';
import { markRead } from '../world/sessions';
import { countScene, countScenes, listScene } from '../world/unreadScenes';

const PAGE_SIZE = 20;

export function notificationsRoutes(world: World) {
  return new Hono()
    .get('/notifications/getUnreadCount', (c) => {
      const { user_id } = signedIn(c, world);
      return reply(c, { unread_count: countScene(world, user_id, c.req.query('scene')) });
    })
    .post('/notifications/getUnreadCountMap', async (c) => {
      const { user_id } = signedIn(c, world);
      const { scenes } = await c.req.json<{ scenes: NotificationScene[] }>();
      return reply(c, { unread_count_by_scene: countScenes(world, user_id, scenes) });
    })
    .get('/notifications/getList', (c) => {
      signedIn(c, world);
      return reply(c, { items: [], pageSize: PAGE_SIZE }); // nobody sends notifications here yet
    })
    .post('/notifications/markAllAsRead', (c) => {
      const { user_id } = signedIn(c, world);
      for (const session of listScene(world, user_id, c.req.query('scene'))) {
        markRead(session, user_id);
      }
      return reply(c);
    });
}
