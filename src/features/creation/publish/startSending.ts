import type { DraftActions, OpenDraft } from '@/features/creation-kit/stores/createDraftShelf';
import type { CreationDraft } from '@/shared/creation/types';
import type { WorkToWrite } from './writeWork';

type SendingOptions<Draft extends CreationDraft> = {
  state: OpenDraft<Draft> & DraftActions<Draft>;
  targetUserId: string | null;
  setTargetUserId: (targetUserId: string, opening: number) => void;
};

/**
 * The work of a draft store as it is sent now. `noteSaved` writes its success down, also when another
 * work is open by then.
 */
export function startSending<Draft extends CreationDraft>({
  state: { draft, opening, workKey, markDraftSent, markDraftSaved },
  targetUserId,
  setTargetUserId,
}: SendingOptions<Draft>) {
  markDraftSent(draft);
  const noteSaved = () => markDraftSaved(draft, opening);
  const onCreated = (id: string, holdsDraft: boolean) => {
    setTargetUserId(id, opening);
    if (holdsDraft) noteSaved();
  };
  const work: WorkToWrite = { draft, workKey, targetUserId, onCreated };
  return { opening, work, noteSaved };
}
