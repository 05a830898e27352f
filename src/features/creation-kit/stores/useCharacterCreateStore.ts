import { create } from 'zustand';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { makeCreationDraftFingerprint } from '@/shared/creation/fingerprint';
import type { CharacterDraft } from '@/shared/creation/types';
import {
  createDraftShelf,
  hasUnsavedChanges,
  nextOpeningNumber,
  type OpenDraft,
  startOpening,
} from './createDraftShelf';

type LoadedCharacter = {
  draft: CharacterDraft;
  targetUserId: string;
  hasLiveVersion?: boolean;
};

type CharacterCreateState = OpenDraft<CharacterDraft> & {
  /** The work's agent user; null until it is first saved or published. */
  targetUserId: string | null;
  hasLiveVersion: boolean;
  /** Another number when the draft is replaced as a whole: fields with a text of their own read again. */
  draftRevision: number;

  /** Empties the editor and gives up what it held. */
  reset: () => void;
  /** For "create": an unsaved new character is there again; `afresh` begins an empty one. */
  startNew: (options?: { afresh?: boolean }) => void;
  seedAsNew: (draft: CharacterDraft) => void;
  /** Opens a work with the changes that were left unsaved, if the saved draft is still the same. */
  openForEdit: (loaded: LoadedCharacter) => void;
  /** Takes the server's draft as it is. */
  loadForEdit: (loaded: LoadedCharacter) => void;
  /** A deleted work leaves nothing behind. */
  forget: (targetUserId: string) => void;

  patchDraft: (updater: (draft: CharacterDraft) => CharacterDraft) => void;
  replaceDraft: (updater: (draft: CharacterDraft) => CharacterDraft) => void;

  // An answer names the opening that has asked, which may have left the store by then.
  setTargetUserId: (targetUserId: string, opening?: number) => void;
  setHasLiveVersion: (hasLiveVersion: boolean, opening?: number) => void;
  markDraftSent: (sent: CharacterDraft, opening?: number) => void;
  /** Saved is what was sent, not what came in meanwhile. */
  markDraftSaved: (sent: CharacterDraft, opening?: number) => void;
};

const startCharacter = (draft: CharacterDraft) => ({
  ...startOpening(draft),
  targetUserId: null,
  hasLiveVersion: false,
  draftRevision: nextOpeningNumber(),
});

/** The draft of the character editor. */
export const useCharacterCreateStore = create<CharacterCreateState>()((set, get) => {
  const shelf = createDraftShelf({ get, set, idOf: (state) => state.targetUserId });
  registerOtherUserReset(() => {
    shelf.clear();
    get().reset();
  });
  return {
    ...startCharacter(CHARACTER_DRAFT_DEFAULT),

    reset: () => set(startCharacter(CHARACTER_DRAFT_DEFAULT)),
    startNew: ({ afresh = false } = {}) => {
      if (!afresh && shelf.resume(null)) return;
      if (afresh && get().targetUserId) shelf.shelve();
      get().reset();
    },
    seedAsNew: (draft) => {
      shelf.shelve();
      set(startCharacter(draft));
    },
    openForEdit: (loaded) => {
      const { draft, targetUserId, hasLiveVersion = false } = loaded;
      if (shelf.resume(targetUserId, draft)) set({ hasLiveVersion });
      else get().loadForEdit(loaded);
    },
    loadForEdit: ({ draft, targetUserId, hasLiveVersion = false }) => {
      const { targetUserId: openId, workKey } = get();
      const isOpen = openId === targetUserId;
      if (!isOpen) shelf.shelve();
      set({
        ...startCharacter(draft),
        targetUserId,
        hasLiveVersion,
        ...(isOpen && { workKey }),
      });
    },
    forget: (targetUserId) => {
      shelf.forget(targetUserId);
      if (get().targetUserId === targetUserId) get().reset();
    },

    patchDraft: (updater) => set({ draft: updater(get().draft) }),
    replaceDraft: (updater) =>
      set({ draft: updater(get().draft), draftRevision: nextOpeningNumber() }),

    setTargetUserId: (targetUserId, opening = get().opening) =>
      shelf.amend(opening, { targetUserId }),
    setHasLiveVersion: (hasLiveVersion, opening = get().opening) =>
      shelf.amend(opening, { hasLiveVersion }),
    markDraftSent: (sent, opening = get().opening) =>
      shelf.amend(opening, { draftSentFingerprint: makeCreationDraftFingerprint(sent) }),
    markDraftSaved: (sent, opening = get().opening) =>
      shelf.amend(opening, { draftBaselineFingerprint: makeCreationDraftFingerprint(sent) }),
  };
});

export const selectCharacterDraftHasUnsavedChanges: (state: CharacterCreateState) => boolean =
  hasUnsavedChanges;
