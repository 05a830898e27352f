import { useCreationPublishMeta } from '@/features/creation/publish/useCreationPublishMeta';
import { useDraftSwitch } from '@/features/creation/publish/useDraftSwitch';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import type { SkitDraft } from '@/shared/creation/types';
import { useSkitWrites } from './useSkitWrites';

/** A story of the user's own as the server knows it, for both steps. */
export function useSkitWork() {
  const store = useSkitCreateStore;
  const skitUserId = store((state) => state.skitUserId);
  const { progress: switching, switchDraft } = useDraftSwitch({
    store,
    targetUserId: skitUserId,
    onLoaded: ({ draft }, id) =>
      store.getState().loadForEdit({ draft: draft as SkitDraft, skitUserId: id }),
  });
  const { savingDraft, publishing } = useSkitWrites();
  const isSending = savingDraft || publishing;
  const isWriting = isSending || (switching !== undefined && !switching.loadAgain);
  const { meta } = useCreationPublishMeta(skitUserId, isWriting);
  return {
    skitUserId,
    meta,
    switching,
    switchDraft,
    /** Nothing else may be begun now. */
    isLocked: isSending || switching !== undefined,
  };
}
