import type { LikeState } from '@/features/works/like/toggleLike';
import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { WorkComment } from '@/shared/works/records';

export type WorkCommentPage = { items: WorkComment[]; pageSize: number };

/** Lists a work's root comments, or the replies to one of them. */
export async function apiWorksCommentsGetList(
  { params }: { params: { userId: string; rootCommentId?: string; cursor?: number } },
  options?: ReadOptions,
): Promise<WorkCommentPage> {
  const path = '/works/comments/getList';
  const page = await apiClient.get<WorkCommentPage | null>(path, { ...options, params });
  if (!page?.items) throw new Error('没有收到数据');
  return page;
}

export function apiWorksCommentsCreate(
  { bodyParams }: { bodyParams: { userId: string; content: string; replyToCommentId?: string } },
  options?: ApiCallOptions<WorkComment | null>,
) {
  return apiClient.post<WorkComment | null>('/works/comments/create', bodyParams, options);
}

export function apiWorksCommentsToggleLike(
  { bodyParams }: { bodyParams: { commentId: string } },
  options?: ApiCallOptions<LikeState | null>,
) {
  return apiClient.post<LikeState | null>('/works/comments/toggleLike', bodyParams, options);
}

export async function apiWorksCommentsDelete(
  { bodyParams }: { bodyParams: { commentId: string } },
  options?: ApiCallOptions<unknown>,
): Promise<void> {
  await apiClient.post('/works/comments/delete', bodyParams, options);
}
