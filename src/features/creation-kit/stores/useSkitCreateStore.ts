import { create } from 'zustand';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { SkitDraft } from '@/shared/creation/types';
import {
  createDraftShelf,
  type DraftActions,
  type OpenDraft,
  startOpening,
} from './createDraftShelf';

type LoadedSkit = { draft: SkitDraft; skitUserId: string };

type SkitCreateState = OpenDraft<SkitDraft> &
  DraftActions<SkitDraft> & {
    /** The story's agent user, or that of the viewer's own copy; null for a new story. */
    skitUserId: string | null;

    /** Opens a work with what was left unsaved; true when its author has to choose a text. */
    openForEdit: (loaded: LoadedSkit) => boolean;
    /** Takes the server's draft as it is. */
    loadForEdit: (loaded: LoadedSkit) => void;
    /** Takes the original's settings for the viewer's copy, to be saved. */
    loadForkReset: (loaded: LoadedSkit) => void;
    setSkitUserId: (skitUserId: string, workKey?: number) => void;
  };

/** The draft of the story editor. */
export const useSkitCreateStore = create<SkitCreateState>()((_set, get, store) => {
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

    openForEdit: ({ draft, skitUserId }) => shelf.open(skitUserId, draft, { skitUserId }),
    loadForEdit: ({ draft, skitUserId }) => shelf.load(skitUserId, draft, { skitUserId }),
    loadForkReset: ({ draft, skitUserId }) => shelf.replace(skitUserId, draft),
    setSkitUserId: (skitUserId, workKey = get().workKey) =>
      shelf.takeFacts(workKey, { skitUserId }),
  };
});
