import { Hono } from 'hono';
import { POST_CONFIG } from '@/shared/social/post';
import { trimText } from '@/shared/util/text';
import type { WorkComment } from '@/shared/works/records';
import { pageByTime } from '../pageByTime';
import { Refusal, reply } from '../reply';
import { getViewer, requireUser } from '../requireUser';
import type { World } from '../world';
import { type Comment, isApproved } from '../world/comments';

const ROOT_PAGE_SIZE = 10;
const REPLY_PAGE_SIZE = 5;

export function commentsRoutes(world: World) {
  const { comments, workNotices, works } = world;
  return new Hono()
    .get('/works/comments/getList', (c) => {
      const viewer = getViewer(c, world);
      const { userId, rootCommentId, cursor } = c.req.query();
      const root = rootCommentId ? comments.get(rootCommentId) : null;
      const found = comments.list(works.get(userId, viewer), root, viewer?.user_id);
      const page = pageByTime(found, {
        timeOf: ({ createdAt }) => createdAt,
        cursor,
        pageSize: root ? REPLY_PAGE_SIZE : ROOT_PAGE_SIZE,
        oldestFirst: root !== null,
      });
      const items = page.items.map((item) => describe(world, item, viewer?.user_id));
      return reply(c, { ...page, items });
    })
    .post('/works/comments/create', async (c) => {
      const writer = requireUser(c, world);
      const body = await c.req.json<{
        userId: string;
        content: string;
        replyToCommentId?: string;
      }>();
      const work = works.get(body.userId, writer);
      const replyTo = body.replyToCommentId ? comments.get(body.replyToCommentId, work) : null;
      const content = trimText(body.content);
      if (!content) throw new Refusal('评论内容不能为空');
      if (content.length > POST_CONFIG.COMMENT_MAX_LENGTH) {
        throw new Refusal(`评论最多 ${POST_CONFIG.COMMENT_MAX_LENGTH} 字`);
      }
      const comment = comments.add({ work, writer, content, replyTo });
      workNotices.onCommented(comment);
      return reply(c, describe(world, comment, writer.user_id));
    })
    .post('/works/comments/toggleLike', async (c) => {
      const viewer = requireUser(c, world);
      const { commentId } = await c.req.json<{ commentId: string }>();
      const comment = comments.get(commentId);
      const wasLiked = comment.likedBy.delete(viewer.user_id);
      if (wasLiked) {
        workNotices.onCommentUnliked(comment, viewer);
      } else {
        comment.likedBy.add(viewer.user_id);
        workNotices.onCommentLiked(comment, viewer);
      }
      const { is_liked, like_count } = describe(world, comment, viewer.user_id);
      return reply(c, { is_liked, like_count });
    })
    .post('/works/comments/delete', async (c) => {
      const writer = requireUser(c, world);
      const { commentId } = await c.req.json<{ commentId: string }>();
      const comment = comments.get(commentId);
      if (comment.writer !== writer) throw new Refusal('只能删除自己的评论');
      workNotices.forget(comments.remove(comment));
      return reply(c);
    });
}

function describe(
  { comments }: World,
  comment: Comment,
  viewerId: string | undefined,
): WorkComment {
  const { root, replyTo, writer, work } = comment;
  const replies = root ? [] : comments.list(work, comment, viewerId);
  return {
    comment_id: comment.id,
    root_comment_id: root?.id ?? null,
    content: comment.content,
    created_at: comment.createdAt,
    nickname: writer.nickname ?? '',
    avatar_url: writer.avatar_url ?? undefined,
    is_author: writer === work.creator,
    is_mine: writer.user_id === viewerId,
    is_liked: viewerId !== undefined && comment.likedBy.has(viewerId),
    like_count: comment.pastLikes + comment.likedBy.size,
    reply_count: replies.filter(isApproved).length,
    reply_to_nickname: replyTo === root ? undefined : (replyTo?.writer.nickname ?? undefined),
    moderation_status: comment.status,
    // `replies` leaves out other users' unapproved replies, so any unapproved one is the viewer's
    // own.
    has_my_unapproved_replies: !replies.every(isApproved),
  };
}
