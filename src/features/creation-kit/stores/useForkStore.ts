import { create } from 'zustand';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { CharacterDraft } from '@/shared/creation/types';
import {
  createDraftShelf,
  createOpenDraft,
  type DraftActions,
  type OpenDraft,
} from './createDraftShelf';

type LoadedFork = { draft: CharacterDraft; forkUserId: string; nickname?: string };

type ForkState = OpenDraft<CharacterDraft> &
  DraftActions<CharacterDraft> & {
    forkUserId: string | null;
    /** The copy's name as the server returns it. */
    nickname?: string;
    openForEdit: (loaded: LoadedFork) => boolean;
    loadForkReset: (loaded: LoadedFork) => void;
  };

/** The draft store for the viewer's copy of a character. */
export const useForkStore = create<ForkState>()((_set, _get, store) => {
  const startEmpty = () => ({
    ...createOpenDraft(CHARACTER_DRAFT_DEFAULT),
    forkUserId: null,
    nickname: undefined,
  });
  const shelf = createDraftShelf<CharacterDraft, ForkState>({
    name: 'fork',
    store,
    idOf: (state) => state.forkUserId,
    startEmpty,
  });
  return {
    ...startEmpty(),
    ...shelf.actions,
    openForEdit: ({ draft, ...facts }) => shelf.open(facts.forkUserId, draft, facts),
    loadForkReset: ({ draft, forkUserId }) => shelf.replace(forkUserId, draft),
  };
});
