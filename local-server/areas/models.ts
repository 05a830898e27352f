import { Hono } from 'hono';
import { Refusal, reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';
import { findMediaOptions, listDialogueModels } from '../world/models';

/** Lists the AI models that users can choose for texts, images and videos. */
export function modelsRoutes(world: World) {
  return new Hono()
    .get('/chat/getSelectableLlmModels', (c) => {
      requireUser(c, world);
      return reply(c, { items: listDialogueModels() });
    })
    .get('/skit-media/getConfigOptions', (c) => {
      const quota = world.freeUses.describe(requireUser(c, world));
      const options = findMediaOptions(c.req.query('kind'));
      if (!options) throw new Refusal('不支持的素材类型');
      return reply(c, { ...options, quota: quota[options.kind] });
    });
}
