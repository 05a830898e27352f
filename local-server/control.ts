import { Hono } from 'hono';
import { Refusal, reply } from './reply';
import type { World } from './world';
import { writeHistory } from './world/writeHistory';

/** What a test or a curious developer can do to the world; `Faults` holds what can go wrong. */
export function controlRoutes(world: World) {
  return (
    new Hono()
      /** `{sessionId, count}` puts so many older messages into a conversation. */
      .post('/fill', async (c) => {
        const { sessionId, count } = await c.req.json<{ sessionId: string; count: number }>();
        const session = world.sessions.find(sessionId);
        if (!session) throw new Refusal('没有这个会话');
        writeHistory(world, session, count);
        return reply(c);
      })
      /** `{phone, energy}` sets somebody's whole balance. */
      .post('/energy', async (c) => {
        const { phone, energy } = await c.req.json<{ phone: string; energy: number }>();
        const account = world.users.accounts.find(({ user }) => user.phone === phone);
        if (!account) throw new Refusal('没有这个账号');
        Object.assign(account.user, { energy, energy_pack: 0 });
        return reply(c);
      })
  );
}
