import { type Context, Hono } from 'hono';
import type { AgentFeatureSaveRequest } from '@/shared/social/settings';
import { reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';

export function agentFeaturesRoutes(world: World) {
  const { agentFeatures } = world;
  const save = async (c: Context) => {
    const user = requireUser(c, world);
    return reply(c, agentFeatures.save(user, await c.req.json<AgentFeatureSaveRequest>()));
  };
  return new Hono()
    .post('/agent-features/recordActive', (c) => {
      agentFeatures.recordActivity(requireUser(c, world));
      return reply(c);
    })
    .get('/agent-features/getSettings', (c) =>
      reply(c, agentFeatures.describe(requireUser(c, world))),
    )
    .post('/agent-features/completeSetup', save)
    .post('/agent-features/saveSettings', save);
}
