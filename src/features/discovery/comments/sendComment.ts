import { findNewEntry } from '@/platform/server/findNewEntry';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { WorkComment } from '@/shared/works/records';
import { apiWorksCommentsCreate, apiWorksCommentsGetList } from './api';
import { readListWithNewest, readNewestTime } from './commentTree';
import type { CommentTree } from './types';

type NewComment = { userId: string; content: string; replyingTo?: WorkComment };

/**
 * The time from which a new comment is searched for if the response to it is lost. A retry uses the
 * same time, because newer comments may have loaded since the first attempt.
 */
const searchedFrom = new Map<string, number>();

/** Returns null if the server neither returns nor lists the comment. */
export async function sendComment(
  { userId, content, replyingTo }: NewComment,
  tree: CommentTree,
): Promise<WorkComment | null> {
  const replyToCommentId = replyingTo?.comment_id;
  const rootCommentId = replyingTo?.root_comment_id || replyToCommentId;
  const key = `${userId} ${replyToCommentId} ${content}`;
  // 0 if no comments have loaded. In that case, only the newest page is searched.
  const since =
    searchedFrom.get(key) ?? Math.max(readNewestTime(tree), replyingTo?.created_at ?? 0);
  searchedFrom.set(key, since);
  const sent = await apiWorksCommentsCreate(
    { bodyParams: { userId, content, replyToCommentId } },
    {
      requiredField: 'comment_id',
      operationKey: `comment ${key}`,
      ifLost: findNewEntry({
        read: (options) =>
          rootCommentId
            ? readSince(since, { userId, rootCommentId, cursor: since }, options)
            : readSince(since || Infinity, { userId }, options),
        idOf: (comment) => comment.comment_id,
        knownIds: readListWithNewest(tree, rootCommentId)?.map((comment) => comment.comment_id),
        find: (comments) =>
          comments.find(
            (comment) =>
              comment.is_mine &&
              comment.content === content &&
              comment.created_at > since &&
              // In the same thread, others may have received the same reply, such as "谢谢".
              (!comment.reply_to_nickname || comment.reply_to_nickname === replyingTo?.nickname),
          ),
      }),
    },
  );
  if (!sent?.comment_id) return null;
  searchedFrom.delete(key);
  return sent;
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
