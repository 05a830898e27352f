import { findNewEntry } from '@/platform/server/findNewEntry';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { WorkComment } from '@/shared/works/records';
import { apiWorksCommentsCreate, apiWorksCommentsGetList } from './api';
import { readListWithNewest, readNewestTime } from './commentTree';
import type { CommentTree } from './types';

type NewComment = { userId: string; content: string; replyingTo?: WorkComment };

/**
 * The time from which a new reply is searched for if the response to it is lost. A retry uses the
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
  const since =
    searchedFrom.get(key) ?? Math.max(readNewestTime(tree), replyingTo?.created_at ?? 0);
  searchedFrom.set(key, since);
  const sent = await apiWorksCommentsCreate(
    { bodyParams: { userId, content, replyToCommentId } },
    {
      requiredField: 'comment_id',
      ifLost: findNewEntry({
        read: async (options) =>
          rootCommentId
            ? readReplies({ userId, rootCommentId, cursor: since }, options)
            : (await apiWorksCommentsGetList({ params: { userId } }, options)).items,
        idOf: (comment) => comment.comment_id,
        knownIds: readListWithNewest(tree, rootCommentId)?.map((comment) => comment.comment_id),
        find: (comments) =>
          comments.find((comment) => comment.is_mine && comment.content === content),
      }),
    },
  );
  searchedFrom.delete(key);
  return sent;
}

/** Loads all pages after `cursor`, because a new reply is at the end of its thread. */
async function readReplies(
  params: { userId: string; rootCommentId: string; cursor: number },
  options: ReadOptions,
): Promise<WorkComment[]> {
  const { items, pageSize } = await apiWorksCommentsGetList({ params }, options);
  const last = items.at(-1);
  if (!last || items.length < pageSize) return items;
  return [...items, ...(await readReplies({ ...params, cursor: last.created_at }, options))];
}
