import { router } from 'expo-router';
import type { CreationAutoGenerateEntry } from '@/features/creation-kit/stores/CreationAutoGenerateEntry';
import { flushOpenForms } from '@/features/creation-kit/stores/openForms';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { AgentMode } from '@/shared/chat/sessions';
import type { DraftStore } from '../publish/readOpenWork';
import type { Drafts } from './types';

const STORES: { [Mode in AgentMode]: DraftStore<Drafts[Mode]> } = {
  [AgentMode.Character]: useCharacterCreateStore,
  [AgentMode.Skit]: useSkitCreateStore,
};

export class CreationAutoGenerate {
  static open(params: { mode: AgentMode; entry: CreationAutoGenerateEntry }): void {
    flushOpenForms(); // the page reads the draft when it opens
    router.navigate({ pathname: '/creation-auto-generate', params });
  }

  static resolveStore<Mode extends AgentMode>(mode: Mode): DraftStore<Drafts[Mode]> {
    return STORES[mode];
  }
}
