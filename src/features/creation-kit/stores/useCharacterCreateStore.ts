import { create } from 'zustand';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { CharacterDraft } from '@/shared/creation/types';
import {
  createDraftShelf,
  type DraftActions,
  type OpenDraft,
  startOpening,
} from './createDraftShelf';

type LoadedCharacter = {
  draft: CharacterDraft;
  targetUserId: string;
  hasLiveVersion?: boolean;
};

type CharacterCreateState = OpenDraft<CharacterDraft> &
  DraftActions<CharacterDraft> & {
    /** The work's agent user; null until it is first saved or published. */
    targetUserId: string | null;
    hasLiveVersion: boolean;

    seedAsNew: (draft: CharacterDraft) => void;
    /** Opens a work with what was left unsaved; true when its author has to choose a text. */
    openForEdit: (loaded: LoadedCharacter) => boolean;
    /** Takes the server's draft as it is. */
    loadForEdit: (loaded: LoadedCharacter) => void;
    /** For a work that was just made. */
    setTargetUserId: (targetUserId: string, workKey?: number) => void;
    setHasLiveVersion: (hasLiveVersion: boolean, workKey?: number) => void;
  };

/** The draft of the character editor. */
export const useCharacterCreateStore = create<CharacterCreateState>()((_set, get, store) => {
  const startEmpty = () => ({
    ...startOpening(CHARACTER_DRAFT_DEFAULT),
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
      shelf.takeFacts(workKey, { targetUserId, hasLiveVersion: false }),
    setHasLiveVersion: (hasLiveVersion, workKey = get().workKey) =>
      shelf.takeFacts(workKey, { hasLiveVersion }),
  };
});
