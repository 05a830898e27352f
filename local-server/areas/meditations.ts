import { Hono } from 'hono';
import type { MeditationCompletion, MeditationRecord } from '@/shared/energy/meditation';
import { pageByTime } from '../pageByTime';
import { reply } from '../reply';
import { signedIn } from '../signedIn';
import type { World } from '../world';

export function meditationsRoutes(world: World) {
  return new Hono()
    .post('/meditations/complete', async (c) => {
      const user = signedIn(c, world);
      const hold = await c.req.json<MeditationCompletion>();
      const { energy_gained } = world.meditations.complete(user, hold);
      return reply(c, { energy_gained });
    })
    .get('/meditations/getListByUserId', (c) => {
      const { items, pageSize } = pageByTime(world.meditations.listOf(signedIn(c, world)), {
        timeOf: ({ created_at }) => created_at,
        cursor: c.req.query('cursor'),
      });
      const records: MeditationRecord[] = items.map(({ transactionId, ...record }) => record);
      return reply(c, { items: records, pageSize });
    });
}
