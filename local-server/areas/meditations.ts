import { Hono } from 'hono';
import { pageByTime } from '../pageByTime';
import { reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';

export function meditationsRoutes(world: World) {
  return new Hono()
    .post('/meditations/complete', async (c) => {
      const user = requireUser(c, world);
      const { durationSeconds } = await c.req.json<{ durationSeconds: number }>();
      const { energy_gained } = world.meditations.complete(user, durationSeconds);
      return reply(c, { energy_gained });
    })
    .get('/meditations/getListByUserId', (c) => {
      const page = pageByTime(world.meditations.listOf(requireUser(c, world)), {
        timeOf: ({ created_at }) => created_at,
        cursor: c.req.query('cursor'),
      });
      return reply(c, page);
    });
}
