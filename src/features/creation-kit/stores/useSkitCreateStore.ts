import { create } from 'zustand';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { makeCreationDraftFingerprint } from '@/shared/creation/fingerprint';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { SkitDraft } from '@/shared/creation/types';
import {
  createDraftShelf,
  hasUnsavedChanges,
  type OpenDraft,
  startOpening,
} from './createDraftShelf';

type LoadedSkit = { draft: SkitDraft; skitUserId: string };

/** A copy's settings after their reset: unsaved even where they equal the saved ones. */
const FORK_RESET_PENDING = '__fork_reset_pending__';

type SkitCreateState = OpenDraft<SkitDraft> & {
  /** The story's agent user, or that of the viewer's own copy; null for a new story. */
  skitUserId: string | null;

  /** Empties the editor and gives up what it held. */
  reset: () => void;
  /** For "create": an unsaved new story is there again; `afresh` begins an empty one. */
  startNew: (options?: { afresh?: boolean }) => void;
  /** Opens a work with the changes that were left unsaved, if the saved draft is still the same. */
  openForEdit: (loaded: LoadedSkit) => void;
  /** Takes the server's draft as it is. */
  loadForEdit: (loaded: LoadedSkit) => void;
  /** Takes the original's settings for the viewer's copy, to be saved. */
  loadForkReset: (loaded: LoadedSkit) => void;
  /** A deleted work leaves nothing behind. */
  forget: (skitUserId: string) => void;

  patchDraft: (updater: (draft: SkitDraft) => SkitDraft) => void;

  // An answer names the opening that has asked, which may have left the store by then.
  setSkitUserId: (skitUserId: string, opening?: number) => void;
  markDraftSent: (sent: SkitDraft, opening?: number) => void;
  /** Saved is what was sent, not what came in meanwhile. */
  markDraftSaved: (sent: SkitDraft, opening?: number) => void;
};

const startSkit = () => ({ ...startOpening(SkitDraftHelper.createEmptyDraft()), skitUserId: null });

/** The draft of the story editor. */
export const useSkitCreateStore = create<SkitCreateState>()((set, get) => {
  const shelf = createDraftShelf({ get, set, idOf: (state) => state.skitUserId });
  registerOtherUserReset(() => {
    shelf.clear();
    get().reset();
  });
  return {
    ...startSkit(),

    reset: () => set(startSkit()),
    startNew: ({ afresh = false } = {}) => {
      if (!afresh && shelf.resume(null)) return;
      if (afresh && get().skitUserId) shelf.shelve();
      get().reset();
    },
    openForEdit: (loaded) => {
      if (!shelf.resume(loaded.skitUserId, loaded.draft)) get().loadForEdit(loaded);
    },
    loadForEdit: ({ draft, skitUserId }) => {
      const { skitUserId: openId, workKey } = get();
      const isOpen = openId === skitUserId;
      if (!isOpen) shelf.shelve();
      set({ ...startOpening(draft), skitUserId, ...(isOpen && { workKey }) });
    },
    loadForkReset: (loaded) => {
      const { draftBaselineFingerprint } = get();
      get().loadForEdit(loaded);
      set({
        draftBaselineFingerprint: FORK_RESET_PENDING,
        draftSentFingerprint: draftBaselineFingerprint,
      });
    },
    forget: (skitUserId) => {
      shelf.forget(skitUserId);
      if (get().skitUserId === skitUserId) get().reset();
    },

    patchDraft: (updater) => set({ draft: updater(get().draft) }),

    setSkitUserId: (skitUserId, opening = get().opening) => shelf.amend(opening, { skitUserId }),
    markDraftSent: (sent, opening = get().opening) =>
      shelf.amend(opening, { draftSentFingerprint: makeCreationDraftFingerprint(sent) }),
    markDraftSaved: (sent, opening = get().opening) =>
      shelf.amend(opening, { draftBaselineFingerprint: makeCreationDraftFingerprint(sent) }),
  };
});

export const selectSkitDraftHasUnsavedChanges: (state: SkitCreateState) => boolean =
  hasUnsavedChanges;
