import { Hono } from 'hono';
import { POST_CONFIG } from '@/shared/social/post';
import { trimText } from '@/shared/util/text';
import { pageByTime } from '../pageByTime';
import { Refusal, reply } from '../reply';
import { getViewer, requireUser } from '../requireUser';
import type { World } from '../world';
import { canSeeComment, describeComment, getVisiblePost } from '../world/describePosts';

const MAX_PAGE_SIZE = 1000;

type CommentBody = { confession_id: string; parent_comment_id?: string; content: string };

export function postCommentsRoutes(world: World) {
  const { moments, posts } = world;
  return new Hono()
    .get('/confessions/comments/getListByConfessionId', (c) => {
      const viewer = getViewer(c, world);
      const { confessionId, cursor, limit } = c.req.query();
      const post = getVisiblePost(world, confessionId, viewer);
      const found = posts
        .commentsOf(post)
        .filter((comment) => canSeeComment(world, comment, viewer));
      const page = pageByTime(found, {
        timeOf: ({ createdAt }) => createdAt,
        cursor,
        pageSize: Math.min(Number(limit) || MAX_PAGE_SIZE, MAX_PAGE_SIZE),
        oldestFirst: true,
      });
      const items = page.items.map((comment) => describeComment(world, comment, viewer));
      return reply(c, { ...page, items });
    })
    .get('/confessions/comments/getListByUserId', (c) => {
      const writer = requireUser(c, world);
      const keyword = trimText(c.req.query('keyword')).toLowerCase();
      const found = posts.comments.filter(
        ({ authorId, content }) =>
          authorId === writer.user_id && content.toLowerCase().includes(keyword),
      );
      const page = pageByTime(found, {
        timeOf: ({ createdAt }) => createdAt,
        cursor: c.req.query('cursor'),
      });
      const items = page.items.map((comment) => describeComment(world, comment, writer));
      return reply(c, { ...page, items });
    })
    .post('/confessions/comments/create', async (c) => {
      const writer = requireUser(c, world);
      const body = await c.req.json<CommentBody>();
      const post = getVisiblePost(world, body.confession_id, writer);
      const parent = body.parent_comment_id ? posts.findComment(body.parent_comment_id) : null;
      if (parent === undefined || (parent && parent.post !== post)) {
        throw new Refusal('回复的评论不存在或已删除');
      }
      const content = trimText(body.content);
      if (!content) throw new Refusal('评论内容不能为空');
      if (content.length > POST_CONFIG.COMMENT_MAX_LENGTH) {
        throw new Refusal(`评论最多 ${POST_CONFIG.COMMENT_MAX_LENGTH} 字`);
      }
      const comment = moments.comment({ post, parent, authorId: writer.user_id, content });
      return reply(c, describeComment(world, comment, writer));
    })
    .post('/confessions/comments/delete', async (c) => {
      const writer = requireUser(c, world);
      const { id } = await c.req.json<{ id: string }>();
      const comment = posts.getOwnComment(id, writer.user_id);
      moments.removeComment(comment);
      return reply(c, describeComment(world, comment, writer));
    });
}
