import { useQuery } from '@tanstack/react-query';
import { useCallback } from 'react';
import type { DraftSource } from '@/features/creation-kit/session/captureOpening';
import { queryClient } from '@/platform/server/queryClient';
import { showFailure } from '@/platform/server/showFailure';
import { type CreationPublishMeta, pickCreationPublishMeta } from '@/shared/creation/blueprint';
import type { CreationDraft } from '@/shared/creation/types';
import { useNewest } from '@/ui/hooks/useNewest';
import { useReturn } from '@/ui/hooks/useReturn';
import { apiCreationGetDraft } from './api';
import { awaitSaved } from './assertNewest';

/** Called before the request; what it gives takes the saved draft, which the answer holds as well. */
type AwaitDraft = () => (saved: CreationDraft) => void;

const metaQuery = (targetUserId: string, awaitDraft: AwaitDraft, isSilent = false) => {
  const queryKey = ['publish-meta', targetUserId];
  return {
    queryKey,
    queryFn: async (): Promise<CreationPublishMeta> => {
      // Who knows something already isn't told that it could not be renewed.
      const silentError = isSilent || queryClient.getQueryData(queryKey) !== undefined;
      const takeDraft = awaitDraft();
      try {
        const work = await apiCreationGetDraft({ params: { targetUserId } }, { silentError });
        takeDraft(work.draft);
        return pickCreationPublishMeta(work);
      } catch (error) {
        if (!silentError) showFailure(error, '加载失败');
        throw error;
      }
    },
    // An editor that is opened again begins with how things are now.
    gcTime: 0,
  };
};

/**
 * How the versions of a work stand, the same in all pages that show it. Reviews end while nobody
 * looks: it is asked again when the page comes to the front. A failed request leaves what was known.
 */
export function useCreationPublishMeta(
  targetUserId: string | null,
  { isLocked, store }: { isLocked: boolean; store: DraftSource },
) {
  const newestIsLocked = useNewest(isLocked);
  const awaitDraft: AwaitDraft = () => {
    const { workKey } = store.getState();
    const takeDraft = awaitSaved({ store, workId: String(targetUserId), workKey });
    return (saved) => {
      if (!newestIsLocked.current) takeDraft(saved);
    };
  };
  const { data, refetch } = useQuery(
    { ...metaQuery(String(targetUserId), awaitDraft), enabled: Boolean(targetUserId) },
    queryClient,
  );
  const newestId = useNewest(targetUserId);
  const refresh = useCallback(async (): Promise<CreationPublishMeta | null> => {
    if (!newestId.current) return null;
    const answer = await refetch();
    return answer.isSuccess ? answer.data : null;
  }, [newestId, refetch]);

  useReturn(refresh);

  return { meta: data ?? null, refresh };
}

/** For after whatever was written, or tried to. */
export async function renewPublishMeta(
  targetUserId: string,
  awaitDraft: AwaitDraft = () => () => {},
): Promise<void> {
  const query = metaQuery(targetUserId, awaitDraft, true);
  // An answer that is on its way doesn't know of it yet.
  await queryClient.cancelQueries({ queryKey: query.queryKey });
  await queryClient.fetchQuery(query).catch(() => {});
}
