import type { ReadOptions } from '@/platform/server/readOptions';
import type { WorkComment } from '@/shared/works/records';
import { apiWorksCommentsCreate, apiWorksCommentsGetList } from './api';
import { readListWithNewest, readNewestTime } from './commentTree';
import type { CommentTree } from './types';

type NewComment = { userId: string; content: string; replyingTo?: WorkComment };

/** Returns null if the server neither returns nor lists the comment. */
export async function sendComment(
  { userId, content, replyingTo }: NewComment,
  tree: CommentTree,
): Promise<WorkComment | null> {
  const replyToCommentId = replyingTo?.comment_id;
  const rootCommentId = replyingTo?.root_comment_id || replyToCommentId;
  const readNewer = (since: number, options: ReadOptions) =>
    readSince(since, { userId, rootCommentId, cursor: replyingTo && since }, options);
  const sent = await apiWorksCommentsCreate(
    { bodyParams: { userId, content, replyToCommentId } },
    {
      requiredField: 'comment_id',
      operationKey: `comment ${userId} ${replyToCommentId} ${content}`,
      ifLost: {
        // Returns the time of the newest comment.
        before: async (options) => {
          const loadedTime = Math.max(readNewestTime(tree), replyingTo?.created_at ?? 0);
          const comments =
            readListWithNewest(tree, rootCommentId) ??
            // If no comments have loaded, this loads only the newest page.
            (await readNewer(loadedTime || Infinity, options));
          return Math.max(loadedTime, ...comments.map((comment) => comment.created_at));
        },
        check: async (options, newestTime: number) =>
          (await readNewer(newestTime, options)).find(
            (comment) =>
              comment.is_mine &&
              comment.content === content &&
              comment.created_at > newestTime &&
              // In the same thread, others may have received the same reply, such as "谢谢".
              (!comment.reply_to_nickname || comment.reply_to_nickname === replyingTo?.nickname),
          ),
      },
    },
  );
  return sent?.comment_id ? sent : null;
}

/**
 * Loads all pages that have comments newer than `since`. Replies are sorted oldest first, root
 * comments newest first.
 */
async function readSince(
  since: number,
  params: { userId: string; rootCommentId?: string; cursor?: number },
  options: ReadOptions,
): Promise<WorkComment[]> {
  const { items, pageSize } = await apiWorksCommentsGetList({ params }, options);
  const last = items.at(-1);
  // If a page doesn't advance the cursor, every further page would repeat the same comments.
  const isRepeated = last?.created_at === params.cursor;
  if (!last || isRepeated || items.length < pageSize || last.created_at <= since) return items;
  return [...items, ...(await readSince(since, { ...params, cursor: last.created_at }, options))];
}
