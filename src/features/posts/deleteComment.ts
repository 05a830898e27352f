import { ApiClientError } from '@/platform/server/ApiClientError';
import { ensureDone } from '@/platform/server/ensureDone';
import type { CommentRecord } from '@/shared/social/comment';
import { apiConfessionsCommentsDelete, apiConfessionsCommentsGetListByUserId } from './api';

/** Deletes one of the user's own comments. */
export async function deleteComment(
  { comment_id, created_at }: CommentRecord,
  failureText: string,
): Promise<void> {
  const bodyParams = { id: comment_id };
  await ensureDone(
    async (options) => {
      if (await apiConfessionsCommentsDelete({ bodyParams }, options)) return;
      throw new ApiClientError(failureText, { isRefusal: true });
    },
    async (options) => {
      // The page that begins with it.
      const params = { cursor: created_at + 1 };
      const { items } = await apiConfessionsCommentsGetListByUserId({ params }, options);
      return !items.some((comment) => comment.comment_id === comment_id);
    },
  );
}
