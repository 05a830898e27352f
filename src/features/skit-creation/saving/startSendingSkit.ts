import type { WorkToWrite } from '@/features/creation/publish/writeWork';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';

/** The story as it is sent now, and what its success writes down, also when another is open by then. */
export function startSendingSkit() {
  const { draft, opening, workKey, skitUserId, ...actions } = useSkitCreateStore.getState();
  actions.markDraftSent(draft, opening);
  const noteSaved = () => actions.markDraftSaved(draft, opening);
  const work: WorkToWrite = {
    draft,
    workKey,
    targetUserId: skitUserId,
    onCreated: (id) => {
      actions.setSkitUserId(id, opening);
      noteSaved();
    },
  };
  return { work, noteSaved };
}
