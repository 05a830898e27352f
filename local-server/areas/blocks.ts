import { Hono } from 'hono';
import type { BlockedType, BlockRecord } from '@/shared/social/blocks';
import { pageByTime } from '../pageByTime';
import { Refusal, reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';
import { describeEntity } from '../world/describePosts';

const TYPES: readonly BlockedType[] = ['confession', 'comment', 'user'];

type BlockBody = { blockedType: BlockedType; blockedId: string };

export function blocksRoutes(world: World) {
  const { blocks } = world;
  return new Hono()
    .get('/blocks/getList', (c) => {
      const page = pageByTime(blocks.listOf(requireUser(c, world).user_id), {
        timeOf: ({ createdAt }) => createdAt,
        cursor: c.req.query('cursor'),
      });
      const items = page.items.map(
        ({ type, id, snapshot, createdAt }): BlockRecord => ({
          blocked_type: type,
          blocked_id: id,
          blocked_snapshot: snapshot,
          created_at: createdAt,
        }),
      );
      return reply(c, { ...page, items });
    })
    .post('/blocks/create', async (c) => {
      const viewer = requireUser(c, world);
      const { user_id } = viewer;
      const { blockedType: type, blockedId: id } = await c.req.json<BlockBody>();
      const snapshot = TYPES.includes(type) ? describeEntity(world, type, id, viewer) : undefined;
      if (!snapshot) throw new Refusal('屏蔽的内容不存在或已删除');
      if (type === 'user' && id === user_id) throw new Refusal('不能屏蔽自己');
      blocks.add({ userId: user_id, type, id, snapshot });
      return reply(c, { success: true });
    })
    .post('/blocks/delete', async (c) => {
      const { user_id } = requireUser(c, world);
      const { blockedType, blockedId } = await c.req.json<BlockBody>();
      blocks.lift(user_id, blockedType, blockedId);
      return reply(c);
    });
}
