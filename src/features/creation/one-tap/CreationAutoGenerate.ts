import { router } from 'expo-router';
import type { DraftUpdater } from '@/features/creation-kit/flush/createFormFlushController';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { AgentMode } from '@/shared/chat/sessions';
import { CreationAutoGenerateEntry, type Drafts } from './types';

/** How a generation reads and writes the work that is open in its editor. */
export type CreationDraftAccess<Mode extends AgentMode = AgentMode> = {
  getDraft: () => Drafts[Mode];
  replaceDraft: (updater: (draft: Drafts[Mode]) => Drafts[Mode]) => void;
  /** Tells which opening of which work it is. */
  source: { getState: () => { opening: number; workKey: number } };
};

const ACCESS: { [Mode in AgentMode]: CreationDraftAccess<Mode> } = {
  [AgentMode.Character]: {
    getDraft: () => useCharacterCreateStore.getState().draft,
    replaceDraft: (updater) => useCharacterCreateStore.getState().replaceDraft(updater),
    source: useCharacterCreateStore,
  },
  [AgentMode.Skit]: {
    getDraft: () => useSkitCreateStore.getState().draft,
    replaceDraft: (updater) => useSkitCreateStore.getState().patchDraft(updater),
    source: useSkitCreateStore,
  },
};

export class CreationAutoGenerate {
  static open({
    mode,
    entry = CreationAutoGenerateEntry.Generate,
    flushForm,
  }: {
    mode: AgentMode;
    entry?: CreationAutoGenerateEntry;
    /** Of a character's form, which holds typed text back. */
    flushForm?: DraftUpdater;
  }): void {
    if (flushForm && mode === AgentMode.Character) {
      useCharacterCreateStore.getState().replaceDraft(flushForm);
    }
    router.navigate({ pathname: '/creation-auto-generate', params: { mode, entry } });
  }

  static resolveDraftAccess<Mode extends AgentMode>(mode: Mode): CreationDraftAccess<Mode> {
    return ACCESS[mode];
  }
}
