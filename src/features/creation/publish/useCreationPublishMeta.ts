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
import { prepareDraftReceiver } from './assertNewest';

/** Called before the request. The returned function receives the saved draft from the response. */
type PrepareReceiver = () => (saved: CreationDraft) => void;

const metaQuery = (targetUserId: string, prepareReceiver: PrepareReceiver, isSilent = false) => {
  const queryKey = ['publish-meta', targetUserId];
  return {
    queryKey,
    queryFn: async (): Promise<CreationPublishMeta> => {
      // If older data is on screen, a failed reload needs no message.
      const silentError = isSilent || queryClient.getQueryData(queryKey) !== undefined;
      const receiveDraft = prepareReceiver();
      try {
        const work = await apiCreationGetDraft({ params: { targetUserId } }, { silentError });
        receiveDraft(work.draft);
        return pickCreationPublishMeta(work);
      } catch (error) {
        if (!silentError) showFailure(error, '加载失败');
        throw error;
      }
    },
    // A reopened editor must not start with old data.
    gcTime: 0,
  };
};

/**
 * Loads the state of a work's versions. Reloads it when the user returns to the page, because a
 * review may have ended. A failed reload keeps the old state.
 */
export function useCreationPublishMeta(
  targetUserId: string | null,
  { isLocked, store }: { isLocked: boolean; store: DraftSource },
) {
  const newestIsLocked = useNewest(isLocked);
  const prepareReceiver: PrepareReceiver = () => {
    const { workKey } = store.getState();
    const receiveDraft = prepareDraftReceiver({ store, workId: String(targetUserId), workKey });
    return (saved) => {
      if (!newestIsLocked.current) receiveDraft(saved);
    };
  };
  const { data, refetch } = useQuery(
    {
      // A failure during a write needs no message, because the state is reloaded after the write.
      // Reads may not find a new work yet.
      ...metaQuery(String(targetUserId), prepareReceiver, isLocked),
      enabled: Boolean(targetUserId),
    },
    queryClient,
  );
  const newestId = useNewest(targetUserId);
  const refresh = useCallback(async (): Promise<CreationPublishMeta | null> => {
    if (!newestId.current) return null;
    const result = await refetch();
    return result.isSuccess ? result.data : null;
  }, [newestId, refetch]);

  useReturn(refresh);

  return { meta: data ?? null, refresh };
}

/**
 * Reloads the state of a work's versions. Call this after every write, because even a failed one
 * may have changed the work.
 */
export async function renewPublishMeta(
  targetUserId: string,
  prepareReceiver: PrepareReceiver = () => () => {},
): Promise<void> {
  const query = metaQuery(targetUserId, prepareReceiver, true);
  // A pending request may return data from before the write.
  await queryClient.cancelQueries({ queryKey: query.queryKey });
  await queryClient.fetchQuery(query).catch(() => {});
}
