import { create } from 'zustand';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { CharacterDraft } from '@/shared/creation/types';

type CharacterCreateState = { draft: CharacterDraft; reset: () => void };

/** The draft of the character editor. */
export const useCharacterCreateStore = create<CharacterCreateState>()((set) => ({
  draft: CHARACTER_DRAFT_DEFAULT,
  reset: () => set({ draft: CHARACTER_DRAFT_DEFAULT }),
}));

registerOtherUserReset(() => useCharacterCreateStore.getState().reset());
