import { Hono } from 'hono';
import { getSkitBoundCharacterAgentUserIds } from '@/shared/creation/skit/cast';
import { Refusal, reply } from '../reply';
import { signedIn } from '../signedIn';
import type { World } from '../world';
import type { ServerUser } from '../world/users';
import { isCreator, type Work } from '../world/works';

export function creationRoutes(world: World) {
  const { works } = world;
  return new Hono()
    .get('/creation/getDraft', (c) => {
      const { draft, publicVersion } = findOwnWork(
        world,
        c.req.query('targetUserId'),
        signedIn(c, world),
      );
      return reply(c, { draft, current_version_id: publicVersion });
    })
    .get('/creation/getDeleteImpact', (c) => {
      const { userId } = findOwnWork(world, c.req.query('targetUserId'), signedIn(c, world));
      const skits = works.all
        .filter(({ draft }) => getSkitBoundCharacterAgentUserIds(draft).includes(userId))
        .map(({ draft }) => ({ nickname: draft.userFields.nickname }));
      return reply(c, { skits });
    })
    .post('/creation/deleteBlueprint', (c) => {
      const work = findOwnWork(world, c.req.query('targetUserId'), signedIn(c, world));
      works.all.splice(works.all.indexOf(work), 1);
      return reply(c);
    })
    .get('/forkCustom/getSettings', (c) => {
      const copy = works.findCopy(c.req.query('forkUserId'));
      if (!copy || copy.ownerId !== signedIn(c, world).user_id) throw new Refusal('没有这份设定');
      return reply(c, { agent_mode: copy.draft.mode });
    });
}

function findOwnWork({ works }: World, targetUserId: string | undefined, viewer: ServerUser): Work {
  const work = works.find(targetUserId);
  if (!work || !isCreator(work, viewer.user_id)) throw new Refusal('作品不存在或不是你创作的');
  return work;
}
