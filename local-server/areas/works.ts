import { Hono } from 'hono';
import { reply } from '../reply';
import type { World } from '../world';

export function worksRoutes(world: World) {
  return new Hono().get('/chat/getBlueprintAgentList', (c) =>
    reply(c, { items: world.works, pageSize: 10 }),
  );
}
