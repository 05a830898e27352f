import { Hono } from 'hono';
import { getSkitBoundCharacterAgentUserIds } from '@/shared/creation/skit/cast';
import { reply } from '../reply';
import { signedIn } from '../signedIn';
import type { World } from '../world';

export function creationRoutes(world: World) {
  const { works } = world;
  return new Hono()
    .get('/creation/getDraft', (c) => {
      const work = works.getOwn(c.req.query('targetUserId'), signedIn(c, world));
      return reply(c, { draft: work.draft, current_version_id: work.publicVersion });
    })
    .get('/creation/getDeleteImpact', (c) => {
      const { userId } = works.getOwn(c.req.query('targetUserId'), signedIn(c, world));
      const skits = works.all
        .filter(({ draft }) => getSkitBoundCharacterAgentUserIds(draft).includes(userId))
        .map(({ draft }) => ({ nickname: draft.userFields.nickname }));
      return reply(c, { skits });
    })
    .post('/creation/deleteBlueprint', (c) => {
      works.remove(works.getOwn(c.req.query('targetUserId'), signedIn(c, world)));
      return reply(c);
    })
    .get('/forkCustom/getSettings', (c) => {
      const copy = works.getOwnCopy(c.req.query('forkUserId'), signedIn(c, world));
      return reply(c, { agent_mode: copy.draft.mode });
    });
}
