import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { LikeState } from './toggleLike';

export function apiWorksToggleLike(
  { bodyParams }: { bodyParams: { userId: string } },
  options?: ApiCallOptions<LikeState>,
) {
  return apiClient.post<LikeState>('/works/toggleLike', bodyParams, options);
}
