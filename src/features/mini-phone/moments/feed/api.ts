import { apiClient } from '@/platform/server/apiClient';
import type { LookOptions } from '@/platform/server/lookForOutcome';
import type { PostRecord } from '@/shared/social/post';
import type { CursorPage } from '@/ui/list/createCursorPager';

/** Without a user id the moments of the signed-in user and of their friends. */
export type MomentsFeedQuery = { sort: string; userId?: string };

export function apiConfessionsGetPublicList(
  { params }: { params: Partial<MomentsFeedQuery> & { cursor?: number; limit?: number } },
  options?: LookOptions,
) {
  return apiClient.get<CursorPage<PostRecord>>('/confessions/getPublicList', {
    ...options,
    params,
  });
}
