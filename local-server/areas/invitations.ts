import { Hono } from 'hono';
import type { InviteClaimResult } from '@/shared/energy/invites';
import { readEnergyBalances } from '@/shared/energy/math';
import { reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';

export function invitationsRoutes(world: World) {
  return new Hono()
    .get('/promotion-invite/getMyProgress', (c) =>
      reply(c, world.invitations.describe(requireUser(c, world))),
    )
    .post('/promotion-invite/claim', async (c) => {
      const user = requireUser(c, world);
      const { invite_code } = await c.req.json<{ invite_code: string }>();
      const energy_amount = world.invitations.claim(user, invite_code);
      return reply(c, {
        balances: readEnergyBalances(user),
        energy_amount,
      } satisfies InviteClaimResult);
    });
}
