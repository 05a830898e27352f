import { create } from 'zustand';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { SkitDraft } from '@/shared/creation/types';

type SkitCreateState = { draft: SkitDraft; reset: () => void };

/** The draft of the story editor. */
export const useSkitCreateStore = create<SkitCreateState>()((set) => ({
  draft: SkitDraftHelper.createEmptyDraft(),
  reset: () => set({ draft: SkitDraftHelper.createEmptyDraft() }),
}));

registerOtherUserReset(() => useSkitCreateStore.getState().reset());
