import { create } from 'zustand';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { SkitDraft } from '@/shared/creation/types';
import {
  createDraftShelf,
  type DraftActions,
  type OpenDraft,
  startOpening,
} from './createDraftShelf';
// What waits for a story has to be there before the device is told what is still needed.
import './memberDrafts';
import './typedIdeas';

type LoadedSkit = { draft: SkitDraft; skitUserId: string };

/** A copy's settings after their reset: unsaved even where they equal the saved ones. */
const FORK_RESET_PENDING = '__fork_reset_pending__';

type SkitCreateState = OpenDraft<SkitDraft> &
  DraftActions<SkitDraft> & {
    /** The story's agent user, or that of the viewer's own copy; null for a new story. */
    skitUserId: string | null;

    /** Opens a work with the changes that were left unsaved, if the saved draft is still the same. */
    openForEdit: (loaded: LoadedSkit) => void;
    /** Takes the server's draft as it is. */
    loadForEdit: (loaded: LoadedSkit) => void;
    /** Takes the original's settings for the viewer's copy, to be saved. */
    loadForkReset: (loaded: LoadedSkit) => void;
    setSkitUserId: (skitUserId: string, opening?: number) => void;
  };

/** The draft of the story editor. */
export const useSkitCreateStore = create<SkitCreateState>()((set, get, store) => {
  const startEmpty = () => ({
    ...startOpening(SkitDraftHelper.createEmptyDraft()),
    skitUserId: null,
  });
  const shelf = createDraftShelf<SkitDraft, SkitCreateState>({
    name: 'skit',
    store,
    idOf: (state) => state.skitUserId,
    startEmpty,
  });
  return {
    ...startEmpty(),
    ...shelf.actions,

    openForEdit: (loaded) => {
      if (!shelf.resume(loaded.skitUserId, loaded.draft)) get().loadForEdit(loaded);
    },
    loadForEdit: ({ draft, skitUserId }) =>
      shelf.load(skitUserId, { ...startOpening(draft), skitUserId }),
    loadForkReset: (loaded) => {
      const { draftBaselineFingerprint, draftSentFingerprints } = get();
      get().loadForEdit(loaded);
      set({
        draftBaselineFingerprint: FORK_RESET_PENDING,
        draftSentFingerprints: [...draftSentFingerprints, draftBaselineFingerprint],
      });
    },
    setSkitUserId: (skitUserId, opening = get().opening) => shelf.amend(opening, { skitUserId }),
  };
});
