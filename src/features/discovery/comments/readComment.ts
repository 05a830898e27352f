import type { ReadOptions } from '@/platform/server/readOptions';
import type { WorkComment } from '@/shared/works/records';
import { apiWorksCommentsGetList } from './api';

/** Returns the current version of a comment, or undefined if its list no longer contains it. */
export async function readComment(
  userId: string,
  { comment_id, root_comment_id, created_at }: WorkComment,
  options: ReadOptions,
): Promise<WorkComment | undefined> {
  // Requests the page that starts with the comment. Replies are sorted oldest first, root comments
  // newest first.
  const params = root_comment_id
    ? { userId, rootCommentId: root_comment_id, cursor: created_at - 1 }
    : { userId, cursor: created_at + 1 };
  const { items } = await apiWorksCommentsGetList({ params }, options);
  return items.find((comment) => comment.comment_id === comment_id);
}
