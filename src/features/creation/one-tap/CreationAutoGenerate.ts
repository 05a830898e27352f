import { router } from 'expo-router';
import type { DraftSource } from '@/features/creation-kit/session/noteOpening';
import type { CreationAutoGenerateEntry } from '@/features/creation-kit/stores/CreationAutoGenerateEntry';
import type { DraftActions, OpenDraft } from '@/features/creation-kit/stores/createDraftShelf';
import { flushOpenForms } from '@/features/creation-kit/stores/openForms';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { AgentMode } from '@/shared/chat/sessions';
import type { Drafts } from './types';

/** The store with the work that is open in its editor, and with those that have left it. */
type WorkStore<Mode extends AgentMode> = Omit<DraftSource, 'getState'> & {
  getState: () => OpenDraft<Drafts[Mode]> & DraftActions<Drafts[Mode]>;
};

const STORES: { [Mode in AgentMode]: WorkStore<Mode> } = {
  [AgentMode.Character]: useCharacterCreateStore,
  [AgentMode.Skit]: useSkitCreateStore,
};

export class CreationAutoGenerate {
  static open(params: { mode: AgentMode; entry: CreationAutoGenerateEntry }): void {
    flushOpenForms(); // the page begins with what the draft holds
    router.navigate({ pathname: '/creation-auto-generate', params });
  }

  static resolveStore<Mode extends AgentMode>(mode: Mode): WorkStore<Mode> {
    return STORES[mode];
  }
}
