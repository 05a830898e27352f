import { apiClient } from '@/platform/server/apiClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { PostRecord } from '@/shared/social/post';
import type { CursorPage } from '@/ui/list/createCursorPager';

/** `userId` selects the moments of one user. Without it, the viewer's whole feed is returned. */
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
