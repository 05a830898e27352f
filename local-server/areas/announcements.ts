import { Hono } from 'hono';
import { generateId } from '@/shared/ids';
import type { AnnouncementRecord } from '@/shared/social/announcement-record';
import { reply } from '../reply';
import type { World } from '../world';
import { ANNOUNCEMENTS } from '../world/announcements';

export function announcementsRoutes({ announcements }: World) {
  return new Hono().get('/announcements/getActiveList', (c) =>
    reply(c, { items: announcements.get() }),
  );
}

export function announcementsControl({ announcements }: World) {
  return (
    new Hono()
      /**
       * Activates the Markdown announcements in `contents`, or ready-made ones if it is missing.
       */
      .post('/announcements', async (c) => {
        const { contents = ANNOUNCEMENTS } = await c.req.json<{ contents?: readonly string[] }>();
        const items: AnnouncementRecord[] = contents.map((content) => ({
          announcement_id: generateId('announcement'),
          content,
          created_at: Date.now(),
        }));
        announcements.set(items);
        return reply(c, { items });
      })
  );
}
