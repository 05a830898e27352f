import type { CommentRecord } from '@/shared/social/comment';
import { apiConfessionsCommentsDelete, apiConfessionsCommentsGetListByUserId } from './api';
import { deleteOwn } from './deleteOwn';

/** Deletes one of the user's own comments. */
export function deleteComment(
  { comment_id, created_at }: CommentRecord,
  failureText: string,
): Promise<void> {
  return deleteOwn({
    id: comment_id,
    created_at,
    send: apiConfessionsCommentsDelete,
    readList: apiConfessionsCommentsGetListByUserId,
    idOf: (comment) => comment.comment_id,
    failureText,
  });
}
