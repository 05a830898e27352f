import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';

export type WorkLikeState = { is_liked: boolean; like_count: number };

export function apiWorksToggleLike(
  { bodyParams }: { bodyParams: { userId: string } },
  options?: ApiCallOptions<WorkLikeState>,
) {
  return apiClient.post<WorkLikeState>('/works/toggleLike', bodyParams, options);
}
