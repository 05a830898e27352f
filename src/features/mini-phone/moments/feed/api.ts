import { apiClient } from '@/platform/server/apiClient';
import type { PostRecord } from '@/shared/social/post';
import type { CursorPage } from '@/ui/list/createCursorPager';

/** Without a user id the moments of the signed-in user and of their friends. */
export type MomentsFeedQuery = { sort: string; userId?: string };

export function apiConfessionsGetPublicList({
  params,
  silentError,
}: {
  params: Partial<MomentsFeedQuery> & { cursor?: number; limit?: number };
  silentError?: boolean;
}) {
  return apiClient.get<CursorPage<PostRecord>>('/confessions/getPublicList', {
    params,
    silentError,
  });
}
