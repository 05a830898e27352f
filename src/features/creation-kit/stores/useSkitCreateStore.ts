import { create } from 'zustand';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { SkitDraft } from '@/shared/creation/types';
import {
  createDraftShelf,
  createOpenDraft,
  type DraftActions,
  type OpenDraft,
} from './createDraftShelf';

type LoadedSkit = { draft: SkitDraft; skitUserId: string };

type SkitCreateState = OpenDraft<SkitDraft> &
  DraftActions<SkitDraft> & {
    /** The id of the agent user of the story or of the viewer's copy, or null for a new story. */
    skitUserId: string | null;

    /**
     * Opens a work with its unsaved text, if any. Returns true if the author has to choose between
     * that text and one saved elsewhere.
     */
    openForEdit: (loaded: LoadedSkit) => boolean;
    /** Opens a work with the server's draft instead of its unsaved text. */
    loadForEdit: (loaded: LoadedSkit) => void;
    /** Replaces the settings of the viewer's copy with the original's, without saving them. */
    loadForkReset: (loaded: LoadedSkit) => void;
    setSkitUserId: (skitUserId: string, workKey?: number) => void;
  };

/** The draft store of the story editor. */
export const useSkitCreateStore = create<SkitCreateState>()((_set, get, store) => {
  const startEmpty = () => ({
    ...createOpenDraft(SkitDraftHelper.createEmptyDraft()),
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

    openForEdit: ({ draft, skitUserId }) => shelf.open(skitUserId, draft, { skitUserId }),
    loadForEdit: ({ draft, skitUserId }) => shelf.load(skitUserId, draft, { skitUserId }),
    loadForkReset: ({ draft, skitUserId }) => shelf.reset(skitUserId, draft),
    setSkitUserId: (skitUserId, workKey = get().workKey) =>
      shelf.recordFacts(workKey, { skitUserId }),
  };
});
