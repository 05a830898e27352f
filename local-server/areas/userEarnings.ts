import { Hono } from 'hono';
import type { EarningsWithdrawRequest } from '@/shared/energy/earnings';
import { reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';
import { WITHDRAWAL_TERMS } from '../world/earnings';

export function userEarningsRoutes(world: World) {
  return new Hono()
    .get('/config/getPublic', (c) => reply(c, WITHDRAWAL_TERMS))
    .post('/user-earnings/convertToEnergyPack', async (c) => {
      const user = requireUser(c, world);
      const { amount } = await c.req.json<{ amount: number }>();
      world.earnings.convert(user, amount);
      return reply(c);
    })
    .post('/user-earnings/applyWithdraw', async (c) => {
      const user = requireUser(c, world);
      world.earnings.apply(user, await c.req.json<EarningsWithdrawRequest>());
      return reply(c);
    });
}

export function userEarningsControl({ earnings, users }: World) {
  return (
    new Hono()
      /** Rejects a user's pending withdrawal if `reason` is given, and otherwise pays it. */
      .post('/withdrawal', async (c) => {
        const { phone, reason } = await c.req.json<{ phone: string; reason?: string }>();
        earnings.settle(users.getBy('phone', phone).user, reason);
        return reply(c);
      })
  );
}
