import { amongNew } from '@/platform/server/amongNew';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { WorkComment } from '@/shared/works/records';
import { apiWorksCommentsCreate, apiWorksCommentsGetList } from './api';
import { readNewest, readNewestTime } from './commentTree';
import type { CommentTree } from './types';

type NewComment = { userId: string; content: string; replyingTo?: WorkComment };

/**
 * Where in its thread the search for a reply begins. The next try begins at the same place: the page
 * may hold newer comments by then.
 */
const searchedFrom = new Map<string, number>();

/** Gives null when the server took the comment for nobody's. */
export async function sendComment(
  { userId, content, replyingTo }: NewComment,
  held: CommentTree,
): Promise<WorkComment | null> {
  const replyToCommentId = replyingTo?.comment_id;
  const rootCommentId = replyingTo?.root_comment_id || replyToCommentId;
  const key = `${userId} ${replyToCommentId} ${content}`;
  const since =
    searchedFrom.get(key) ?? Math.max(readNewestTime(held), replyingTo?.created_at ?? 0);
  searchedFrom.set(key, since);
  const sent = await apiWorksCommentsCreate(
    { bodyParams: { userId, content, replyToCommentId } },
    {
      ifLost: amongNew({
        read: async (options) =>
          rootCommentId
            ? readReplies({ userId, rootCommentId, cursor: since }, options)
            : (await apiWorksCommentsGetList({ params: { userId } }, options)).items,
        idOf: (comment) => comment.comment_id,
        knownIds: readNewest(held, rootCommentId)?.map((comment) => comment.comment_id),
        find: (comments) =>
          comments.find((comment) => comment.is_mine && comment.content === content),
      }),
    },
  );
  searchedFrom.delete(key);
  return sent;
}

/** A new reply stands at the end of its thread, which comes in pages. */
async function readReplies(
  params: { userId: string; rootCommentId: string; cursor: number },
  options: ReadOptions,
): Promise<WorkComment[]> {
  const { items, pageSize } = await apiWorksCommentsGetList({ params }, options);
  const last = items.at(-1);
  if (!last || items.length < pageSize) return items;
  return [...items, ...(await readReplies({ ...params, cursor: last.created_at }, options))];
}
