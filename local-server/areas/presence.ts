import { Hono } from 'hono';
import { reply } from '../reply';
import { signedIn } from '../signedIn';
import type { World } from '../world';

export function presenceRoutes(world: World) {
  return new Hono().post('/agent-features/recordActive', (c) => {
    signedIn(c, world);
    return reply(c); // nobody here reads when a user was last there
  });
}
