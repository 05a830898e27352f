import { apiClient } from '@/platform/server/apiClient';

export type WorkLikeState = { is_liked: boolean; like_count: number };

export function apiWorksToggleLike({ bodyParams }: { bodyParams: { userId: string } }) {
  return apiClient.post<WorkLikeState>('/works/toggleLike', bodyParams);
}
