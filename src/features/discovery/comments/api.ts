import { apiClient } from '@/platform/server/apiClient';
import type { WorkComment } from '@/shared/works/records';

export type WorkCommentPage = { items: WorkComment[]; pageSize: number };

export type CommentLikeState = Pick<WorkComment, 'is_liked' | 'like_count'>;

/** Lists root comments, or the replies below one of them. */
export async function apiWorksCommentsGetList({
  params,
}: {
  params: { userId: string; rootCommentId?: string; cursor?: number };
}): Promise<WorkCommentPage> {
  const { data } = await apiClient.get('/works/comments/getList', { params });
  return data.data;
}

export async function apiWorksCommentsCreate({
  bodyParams,
}: {
  bodyParams: { userId: string; content: string; replyToCommentId?: string };
}): Promise<WorkComment> {
  const { data } = await apiClient.post('/works/comments/create', bodyParams);
  return data.data;
}

export async function apiWorksCommentsToggleLike({
  bodyParams,
}: {
  bodyParams: { commentId: string };
}): Promise<CommentLikeState> {
  const { data } = await apiClient.post('/works/comments/toggleLike', bodyParams);
  return data.data;
}

export async function apiWorksCommentsDelete({
  bodyParams,
}: {
  bodyParams: { commentId: string };
}): Promise<void> {
  await apiClient.post('/works/comments/delete', bodyParams);
}
