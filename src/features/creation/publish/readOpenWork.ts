import type { DraftSource } from '@/features/creation-kit/session/captureOpening';
import type { DraftActions, OpenDraft } from '@/features/creation-kit/stores/createDraftShelf';
import type { CreationDraft } from '@/shared/creation/types';
import type { WorkToWrite } from './writeWork';

export type DraftStore<Draft extends CreationDraft> = {
  getState: () => OpenDraft<Draft> & DraftActions<Draft>;
} & DraftSource;

type WorkId = {
  targetUserId: string | null;
  setTargetUserId: (targetUserId: string, workKey: number) => void;
};

/** Captures the open work at the time of a tap, because another one may be open later. */
export function readOpenWork<Draft extends CreationDraft>(
  store: DraftStore<Draft>,
  { targetUserId, setTargetUserId }: WorkId,
): WorkToWrite {
  const held = store.getState();
  const { draft, workKey } = held;
  return {
    draft,
    workKey,
    targetUserId,
    record: {
      store,
      held,
      startSaving: () => held.startSaving(draft, workKey),
      setWorksBefore: (ids) => held.setWorksBefore(workKey, ids),
      setTargetUserId: (id) => setTargetUserId(id, workKey),
    },
  };
}
