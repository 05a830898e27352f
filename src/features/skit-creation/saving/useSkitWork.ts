import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import { useCancelCreationReview } from '@/features/creation/publish/useCancelCreationReview';
import { useCreationDraftReload } from '@/features/creation/publish/useCreationDraftReload';
import { useCreationPublishMeta } from '@/features/creation/publish/useCreationPublishMeta';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import type { SkitDraft } from '@/shared/creation/types';
import { useSkitWrites } from './useSkitWrites';

/** A story of the user's own as the server knows it, for both steps. */
export function useSkitWork() {
  const store = useSkitCreateStore;
  const skitUserId = store((state) => state.skitUserId);
  const { meta, refresh: refreshMeta } = useCreationPublishMeta(skitUserId);
  const reloadFromServer = useCreationDraftReload({
    store,
    targetUserId: skitUserId,
    refreshMeta,
    onReloaded: ({ draft }, id) =>
      store.getState().loadForEdit({ draft: draft as SkitDraft, skitUserId: id }),
  });
  const { cancellingReview, handleCancelReview } = useCancelCreationReview({
    store,
    targetUserId: skitUserId,
    onCancelled: reloadFromServer,
  });
  const { savingDraft, publishing } = useSkitWrites();
  const isWriting = savingDraft || publishing || cancellingReview;

  // The other step may have published or taken back a version, also after it was left.
  const knownId = useRef<string | null>(null);
  useFocusEffect(
    useCallback(() => {
      const isKnown = knownId.current === skitUserId;
      knownId.current = skitUserId;
      if (isKnown && !isWriting) void refreshMeta();
    }, [skitUserId, isWriting, refreshMeta]),
  );

  return {
    skitUserId,
    meta,
    savingDraft,
    publishing,
    cancellingReview,
    isWriting,
    handleCancelReview,
    reloadFromServer,
  };
}
