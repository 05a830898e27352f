import { Hono } from 'hono';
import type { CheckInResult } from '@/shared/energy/check-in-records';
import { readEnergyBalances } from '@/shared/energy/math';
import { reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';

export function checkInsRoutes(world: World) {
  return new Hono()
    .get('/check-in/getStatus', (c) =>
      reply(c, world.checkIns.describe(requireUser(c, world), c.req.query('month') ?? '')),
    )
    .post('/check-in/checkIn', (c) => {
      const user = requireUser(c, world);
      world.checkIns.checkIn(user);
      return reply(c, { balances: readEnergyBalances(user) } satisfies CheckInResult);
    });
}

export function checkInsControl({ checkIns, users }: World) {
  return (
    new Hono()
      /** Moves a user's check-ins back by one day, as if a day had passed. */
      .post('/check-ins/back', async (c) => {
        const { phone } = await c.req.json<{ phone: string }>();
        checkIns.moveBackOneDay(users.getBy('phone', phone).user);
        return reply(c);
      })
  );
}
