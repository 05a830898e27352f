import { create } from 'zustand';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { CharacterDraft } from '@/shared/creation/types';
import {
  createDraftShelf,
  createOpenDraft,
  type DraftActions,
  type OpenDraft,
} from './createDraftShelf';

type LoadedCharacter = {
  draft: CharacterDraft;
  targetUserId: string;
  hasLiveVersion?: boolean;
};

type CharacterCreateState = OpenDraft<CharacterDraft> &
  DraftActions<CharacterDraft> & {
    /** The id of the work's agent user, or null before the work is first saved or published. */
    targetUserId: string | null;
    hasLiveVersion: boolean;

    seedAsNew: (draft: CharacterDraft) => void;
    /**
     * Opens a work with its unsaved text, if any. Returns true if the author has to choose between
     * that text and one saved elsewhere.
     */
    openForEdit: (loaded: LoadedCharacter) => boolean;
    /** Opens a work with the server's draft instead of its unsaved text. */
    loadForEdit: (loaded: LoadedCharacter) => void;
    /** Sets the id of a work that the server has just created. */
    setTargetUserId: (targetUserId: string, workKey?: number) => void;
    setHasLiveVersion: (hasLiveVersion: boolean, workKey?: number) => void;
  };

/** The draft store of the character editor. */
export const useCharacterCreateStore = create<CharacterCreateState>()((_set, get, store) => {
  const startEmpty = () => ({
    ...createOpenDraft(CHARACTER_DRAFT_DEFAULT),
    targetUserId: null,
    hasLiveVersion: false,
  });
  const shelf = createDraftShelf<CharacterDraft, CharacterCreateState>({
    name: 'character',
    store,
    idOf: (state) => state.targetUserId,
    startEmpty,
  });
  return {
    ...startEmpty(),
    ...shelf.actions,

    seedAsNew: shelf.seed,
    openForEdit: ({ draft, ...facts }) => shelf.open(facts.targetUserId, draft, facts),
    loadForEdit: ({ draft, targetUserId, hasLiveVersion = false }) =>
      shelf.load(targetUserId, draft, { targetUserId, hasLiveVersion }),

    setTargetUserId: (targetUserId, workKey = get().workKey) =>
      shelf.recordFacts(workKey, { targetUserId, hasLiveVersion: false }),
    setHasLiveVersion: (hasLiveVersion, workKey = get().workKey) =>
      shelf.recordFacts(workKey, { hasLiveVersion }),
  };
});
