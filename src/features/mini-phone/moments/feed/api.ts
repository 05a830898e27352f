import { apiClient } from '@/platform/server/apiClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { PostRecord } from '@/shared/social/post';
import type { CursorPage } from '@/ui/list/createCursorPager';

/** Without `userId`, the feed contains the moments of the signed-in user and their friends. */
export type MomentsFeedQuery = { sort: string; userId?: string };

export function apiConfessionsGetPublicList(
  { params }: { params: Partial<MomentsFeedQuery> & { cursor?: number; limit?: number } },
  options?: ReadOptions,
) {
  return apiClient.get<CursorPage<PostRecord>>('/confessions/getPublicList', {
    ...options,
    params,
  });
}
