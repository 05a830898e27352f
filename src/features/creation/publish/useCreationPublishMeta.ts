import { useQuery } from '@tanstack/react-query';
import { useCallback } from 'react';
import { queryClient } from '@/platform/server/queryClient';
import { showUnreported } from '@/platform/server/showUnreported';
import { type CreationPublishMeta, pickCreationPublishMeta } from '@/shared/creation/blueprint';
import { useNewest } from '@/ui/controls/useNewest';
import { apiCreationGetDraft } from './api';

/**
 * How the versions of a work stand, the same in all pages that show it. A failed request leaves what
 * was known.
 */
export function useCreationPublishMeta(targetUserId: string | null) {
  const { data, refetch } = useQuery(
    {
      queryKey: ['publish-meta', targetUserId],
      queryFn: () => fetchMeta(String(targetUserId)),
      enabled: Boolean(targetUserId),
      // An editor that is opened again begins with how things are now.
      gcTime: 0,
    },
    queryClient,
  );
  const newestId = useNewest(targetUserId);
  const refresh = useCallback(async (): Promise<CreationPublishMeta | null> => {
    if (!newestId.current) return null;
    const answer = await refetch();
    return answer.isSuccess ? answer.data : null;
  }, [newestId, refetch]);

  return { meta: data ?? null, refresh };
}

async function fetchMeta(targetUserId: string): Promise<CreationPublishMeta> {
  try {
    return pickCreationPublishMeta(await apiCreationGetDraft({ params: { targetUserId } }));
  } catch (error) {
    showUnreported(error, '加载失败');
    throw error;
  }
}
