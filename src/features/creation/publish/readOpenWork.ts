import type { DraftSource } from '@/features/creation-kit/session/captureOpening';
import type { DraftActions, OpenDraft } from '@/features/creation-kit/stores/createDraftShelf';
import type { CreationDraft } from '@/shared/creation/types';
import type { WorkToWrite } from './writeWork';

export type DraftStore<Draft extends CreationDraft> = {
  getState: () => OpenDraft<Draft> & DraftActions<Draft>;
} & DraftSource;

type WorkIdAccess = {
  targetUserId: string | null;
  setTargetUserId: (targetUserId: string, workKey: number) => void;
};

/**
 * Captures the open work before it is sent, because another work may be open when the response
 * arrives.
 */
export function readOpenWork<Draft extends CreationDraft>(
  store: DraftStore<Draft>,
  { targetUserId, setTargetUserId }: WorkIdAccess,
): WorkToWrite {
  const state = store.getState();
  const { draft, workKey } = state;
  return {
    draft,
    workKey,
    targetUserId,
    record: {
      store,
      state,
      startSaving: () => state.startSaving(draft, workKey),
      setWorksBefore: (ids) => state.setWorksBefore(workKey, ids),
      setTargetUserId: (id) => setTargetUserId(id, workKey),
    },
  };
}
