import { apiClient } from '@/platform/server/apiClient';

export type WorkLikeState = { is_liked: boolean; like_count: number };

export async function apiWorksToggleLike({
  bodyParams,
}: {
  bodyParams: { userId: string };
}): Promise<WorkLikeState> {
  const { data } = await apiClient.post('/works/toggleLike', bodyParams);
  return data.data;
}
