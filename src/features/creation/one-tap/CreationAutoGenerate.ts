import { router } from 'expo-router';
import type { StoreApi } from 'zustand';
import type { CreationAutoGenerateEntry } from '@/features/creation-kit/stores/CreationAutoGenerateEntry';
import { flushOpenForms } from '@/features/creation-kit/stores/openForms';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { AgentMode } from '@/shared/chat/sessions';
import type { Drafts } from './types';

/** How a generation reads and writes the work that is open in its editor. */
export type CreationDraftAccess<Mode extends AgentMode = AgentMode> = {
  getDraft: () => Drafts[Mode];
  replaceDraft: (updater: (draft: Drafts[Mode]) => Drafts[Mode]) => void;
  /** The same for a draft that may have left the editor meanwhile. */
  findDraft: (opening: number) => Drafts[Mode] | undefined;
  amendDraft: (opening: number, updater: (draft: Drafts[Mode]) => Drafts[Mode]) => void;
  /** Tells which opening of which work it is. */
  source: Pick<StoreApi<{ opening: number; workKey: number }>, 'getState' | 'subscribe'>;
};

const ACCESS: { [Mode in AgentMode]: CreationDraftAccess<Mode> } = {
  [AgentMode.Character]: {
    getDraft: () => useCharacterCreateStore.getState().draft,
    replaceDraft: (updater) => useCharacterCreateStore.getState().replaceDraft(updater),
    findDraft: (opening) => useCharacterCreateStore.getState().findDraft(opening),
    amendDraft: (opening, updater) =>
      useCharacterCreateStore.getState().amendDraft(opening, updater),
    source: useCharacterCreateStore,
  },
  [AgentMode.Skit]: {
    getDraft: () => useSkitCreateStore.getState().draft,
    replaceDraft: (updater) => useSkitCreateStore.getState().patchDraft(updater),
    findDraft: (opening) => useSkitCreateStore.getState().findDraft(opening),
    amendDraft: (opening, updater) => useSkitCreateStore.getState().amendDraft(opening, updater),
    source: useSkitCreateStore,
  },
};

export class CreationAutoGenerate {
  static open(params: { mode: AgentMode; entry: CreationAutoGenerateEntry }): void {
    flushOpenForms(); // the page begins with what the draft holds
    router.navigate({ pathname: '/creation-auto-generate', params });
  }

  static resolveDraftAccess<Mode extends AgentMode>(mode: Mode): CreationDraftAccess<Mode> {
    return ACCESS[mode];
  }
}
