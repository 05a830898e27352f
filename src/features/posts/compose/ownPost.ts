import { useQuery } from '@tanstack/react-query';
import { assertFound } from '@/platform/server/ApiClientError';
import { queryClient } from '@/platform/server/queryClient';
import { showFailure } from '@/platform/server/showFailure';
import type { PostRecord } from '@/shared/social/post';
import { apiConfessionsGetById } from '../api';

const LOAD_FAILED = '帖子加载失败';

const queryKey = (id?: string) => ['own-post', id];

/** Loads one of the user's own posts. The known version stays visible during a reload. */
export function useOwnPost(id?: string) {
  const { data, error, refetch } = useQuery({
    queryKey: queryKey(id),
    queryFn: () => (id ? loadOwnPost(id) : null),
  });
  const post = data ?? undefined;
  return { post, error: post ? null : error, reload: refetch };
}

async function loadOwnPost(id: string): Promise<PostRecord> {
  try {
    const post = await apiConfessionsGetById({ params: { id } });
    assertFound(post, '帖子不存在或已删除');
    return post;
  } catch (error) {
    showFailure(error, LOAD_FAILED);
    throw error instanceof Error && error.message ? error : new Error(LOAD_FAILED);
  }
}

/** Merges changes into the cached post and returns the result. */
export function updateCachedPost(id: string, changes: Partial<PostRecord>): PostRecord {
  // Cancels pending reloads, because their responses may be outdated.
  void queryClient.cancelQueries({ queryKey: queryKey(id) });
  const cached = queryClient.getQueryData<PostRecord>(queryKey(id));
  const post = { ...cached, ...changes } as PostRecord;
  queryClient.setQueryData(queryKey(id), post);
  return post;
}
