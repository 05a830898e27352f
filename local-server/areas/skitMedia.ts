import { Hono } from 'hono';
import type {
  SkitMediaDeleteResult,
  SkitMediaGenerateRequest,
  SkitSectionMediaKey,
} from '@/shared/chat/skit-records';
import { reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';

/** Generates and deletes the images and videos of a story's sections. */
export function skitMediaRoutes(world: World) {
  const { sectionMedia } = world;
  return new Hono()
    .post('/skit-media/generate', async (c) => {
      const viewer = requireUser(c, world);
      const request = await c.req.json<SkitMediaGenerateRequest>();
      return reply(c, sectionMedia.generate(viewer, request));
    })
    .get('/skit-media/getTask', (c) => {
      const { session_id = '', message_id = '', media_id = '' } = c.req.query();
      const key = { session_id, message_id, media_id };
      return reply(c, sectionMedia.getTask(requireUser(c, world), key));
    })
    .post('/skit-media/deleteMedia', async (c) => {
      const viewer = requireUser(c, world);
      const key = await c.req.json<SkitSectionMediaKey>();
      return reply(c, {
        section_medias: sectionMedia.remove(viewer, key),
      } satisfies SkitMediaDeleteResult);
    });
}
