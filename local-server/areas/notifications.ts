import { Hono } from 'hono';
import type { NotificationScene } from '@/shared/social/notifications';
import { reply } from '../reply';
import { signedIn } from '../signedIn';
import type { World } from '../world';

export function notificationsRoutes(world: World) {
  return new Hono().post('/notifications/getUnreadCountMap', async (c) => {
    signedIn(c, world);
    const { scenes } = await c.req.json<{ scenes: NotificationScene[] }>();
    // Nobody sends notifications here yet.
    return reply(c, { unread_count_by_scene: Object.fromEntries(scenes.map((one) => [one, 0])) });
  });
}
