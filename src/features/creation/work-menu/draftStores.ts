import { hasUnsavedChanges } from '@/features/creation-kit/stores/createDraftShelf';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { AgentMode } from '@/shared/chat/sessions';

/** Where the editor of each kind of work holds its draft. */
export const DRAFT_STORES = {
  [AgentMode.Character]: useCharacterCreateStore,
  [AgentMode.Skit]: useSkitCreateStore,
};

export function draftStoreHasUnsavedChanges(mode: AgentMode): boolean {
  return hasUnsavedChanges(DRAFT_STORES[mode].getState());
}
