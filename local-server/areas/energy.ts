import { Hono } from 'hono';
import { reply } from '../reply';
import type { World } from '../world';

export function energyControl({ energy, users }: World) {
  return (
    new Hono()
      /** `{phone, energy}` sets somebody's whole balance. */
      .post('/energy', async (c) => {
        const wanted = await c.req.json<{ phone: string; energy: number }>();
        const { user } = users.getBy('phone', wanted.phone);
        energy.change(user, {
          energy: wanted.energy - user.energy,
          energy_pack: -user.energy_pack,
        });
        return reply(c);
      })
  );
}
