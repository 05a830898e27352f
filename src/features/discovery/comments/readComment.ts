import type { ReadOptions } from '@/platform/server/readOptions';
import type { WorkComment } from '@/shared/works/records';
import { apiWorksCommentsGetList } from './api';

/** Gives a comment as the server has it now, undefined once it is gone. */
export async function readComment(
  userId: string,
  { comment_id, root_comment_id, created_at }: WorkComment,
  options: ReadOptions,
): Promise<WorkComment | undefined> {
  // The page that begins with it: replies come oldest first, all others newest first.
  const params = root_comment_id
    ? { userId, rootCommentId: root_comment_id, cursor: created_at - 1 }
    : { userId, cursor: created_at + 1 };
  const { items } = await apiWorksCommentsGetList({ params }, options);
  return items.find((comment) => comment.comment_id === comment_id);
}
