import { create } from 'zustand';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { CharacterDraft } from '@/shared/creation/types';
import {
  createDraftShelf,
  type DraftActions,
  nextOpeningNumber,
  type OpenDraft,
  startOpening,
} from './createDraftShelf';
import './typedIdeas'; // as in useSkitCreateStore.ts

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
    /** Another number when the draft is replaced as a whole: fields with a text of their own read again. */
    draftRevision: number;

    seedAsNew: (draft: CharacterDraft) => void;
    /** Opens a work with the changes that were left unsaved, if the saved draft is still the same. */
    openForEdit: (loaded: LoadedCharacter) => void;
    /** Takes the server's draft as it is. */
    loadForEdit: (loaded: LoadedCharacter) => void;
    replaceDraft: (updater: (draft: CharacterDraft) => CharacterDraft) => void;
    setTargetUserId: (targetUserId: string, opening?: number) => void;
    setHasLiveVersion: (hasLiveVersion: boolean, opening?: number) => void;
  };

const startCharacter = (draft: CharacterDraft) => ({
  ...startOpening(draft),
  targetUserId: null,
  hasLiveVersion: false,
  draftRevision: nextOpeningNumber(),
});

/** The draft of the character editor. */
export const useCharacterCreateStore = create<CharacterCreateState>()((set, get, store) => {
  const startEmpty = () => startCharacter(CHARACTER_DRAFT_DEFAULT);
  const shelf = createDraftShelf<CharacterDraft, CharacterCreateState>({
    name: 'character',
    store,
    idOf: (state) => state.targetUserId,
    startEmpty,
  });
  return {
    ...startEmpty(),
    ...shelf.actions,

    seedAsNew: (draft) => {
      shelf.shelve();
      set(startCharacter(draft));
    },
    openForEdit: (loaded) => {
      const { draft, targetUserId, hasLiveVersion = false } = loaded;
      if (shelf.resume(targetUserId, draft)) set({ hasLiveVersion });
      else get().loadForEdit(loaded);
    },
    loadForEdit: ({ draft, targetUserId, hasLiveVersion = false }) =>
      shelf.load(targetUserId, { ...startCharacter(draft), targetUserId, hasLiveVersion }),
    replaceDraft: (updater) =>
      set({ draft: updater(get().draft), draftRevision: nextOpeningNumber() }),

    setTargetUserId: (targetUserId, opening = get().opening) =>
      shelf.amend(opening, { targetUserId }),
    setHasLiveVersion: (hasLiveVersion, opening = get().opening) =>
      shelf.amend(opening, { hasLiveVersion }),
  };
});
