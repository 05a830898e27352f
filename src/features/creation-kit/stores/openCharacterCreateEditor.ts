import { router } from 'expo-router';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { CharacterDraft } from '@/shared/creation/types';
import { useCharacterCreateStore } from './useCharacterCreateStore';

type OpenOptions = {
  /** The new character begins as a copy of this one, in place of the page that it came from. */
  seedDraft?: CharacterDraft;
  /** An unsaved new character doesn't come back. */
  afresh?: boolean;
  replace_route?: boolean;
};

/** Opens the editor on a new character. */
export function openCharacterCreateEditor({
  seedDraft,
  afresh,
  replace_route = false,
}: OpenOptions = {}): void {
  const { seedAsNew, startNew } = useCharacterCreateStore.getState();
  if (seedDraft) seedAsNew(buildSeedDraft(seedDraft));
  else startNew({ afresh });
  if (seedDraft || replace_route) router.replace('/character-create');
  else router.navigate('/character-create');
}

/** A whole draft that shares nothing with the seed, which may lack fields. */
export function buildSeedDraft(seed: CharacterDraft): CharacterDraft {
  const { userFields, relationship, profile } = CHARACTER_DRAFT_DEFAULT;
  return structuredClone({
    ...CHARACTER_DRAFT_DEFAULT,
    ...seed,
    userFields: { ...userFields, ...seed.userFields },
    relationship: { ...relationship, ...seed.relationship },
    profile: seed.profile ?? profile,
  });
}
