import { useWorkAddress } from '@/features/creation/open-editor/useAddressedWork';
import { runSave } from '@/features/creation/publish/runSave';
import { useOwnWork } from '@/features/creation/publish/useOwnWork';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import type { SkitDraft } from '@/shared/creation/types';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { readOpenSkit } from './readOpenSkit';

/** The state and actions of the user's own story, shared by both steps. */
export function useSkitWork() {
  const store = useSkitCreateStore;
  const skitUserId = useSkitCreateStore((state) => state.skitUserId);
  const work = useOwnWork({
    store,
    targetUserId: skitUserId,
    onLoaded: ({ draft }, id) =>
      store.getState().loadForEdit({ draft: draft as SkitDraft, skitUserId: id }),
  });
  useWorkAddress(skitUserId);
  const guard = usePressGuard();
  return {
    ...work,
    skitUserId,
    handleSaveDraft: () => guard(() => runSave(store, readOpenSkit())),
  };
}
