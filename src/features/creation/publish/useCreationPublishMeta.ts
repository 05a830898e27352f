import { useQuery } from '@tanstack/react-query';
import { useCallback, useEffect, useRef } from 'react';
import { queryClient } from '@/platform/server/queryClient';
import { showFailure } from '@/platform/server/showFailure';
import { type CreationPublishMeta, pickCreationPublishMeta } from '@/shared/creation/blueprint';
import { useFocusedForeground } from '@/ui/hooks/useFocusedForeground';
import { useNewest } from '@/ui/hooks/useNewest';
import { apiCreationGetDraft } from './api';

/**
 * How the versions of a work stand, the same in all pages that show it. Reviews end while nobody
 * looks, and a failure may come of that: it is asked again after whatever the editor has written or
 * tried to, and when the page comes to the front. A failed request leaves what was known.
 */
export function useCreationPublishMeta(targetUserId: string | null, isWriting: boolean) {
  const queryKey = ['publish-meta', targetUserId];
  const { data, refetch } = useQuery(
    {
      queryKey,
      queryFn: () =>
        fetchMeta(String(targetUserId), queryClient.getQueryData(queryKey) !== undefined),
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

  const isInFront = useFocusedForeground();
  const askedId = useRef<string | null>(null);
  useEffect(() => {
    if (!isInFront) return;
    const isAsked = askedId.current === targetUserId;
    askedId.current = targetUserId; // for the first time the query asks by itself
    if (isAsked && !isWriting) void refresh();
  }, [targetUserId, isInFront, isWriting, refresh]);

  return { meta: data ?? null, refresh };
}

/** Who knows something already isn't told that it could not be renewed. */
async function fetchMeta(targetUserId: string, silentError: boolean): Promise<CreationPublishMeta> {
  try {
    return pickCreationPublishMeta(
      await apiCreationGetDraft({ params: { targetUserId } }, { silentError }),
    );
  } catch (error) {
    if (!silentError) showFailure(error, '加载失败');
    throw error;
  }
}
