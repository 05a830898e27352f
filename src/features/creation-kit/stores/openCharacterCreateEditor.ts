import { router } from 'expo-router';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { CharacterDraft } from '@/shared/creation/types';
import { useCharacterCreateStore } from './useCharacterCreateStore';

type OpenOptions = {
  /** The new character starts as a copy of this one, and the editor replaces the current page. */
  seedDraft?: CharacterDraft;
  /** Starts with an empty character even if there is an unsaved new one. */
  forceEmpty?: boolean;
  replace_route?: boolean;
};

export function openCharacterCreateEditor({
  seedDraft,
  forceEmpty,
  replace_route = false,
}: OpenOptions = {}): void {
  const { seedAsNew, startNew } = useCharacterCreateStore.getState();
  if (seedDraft) seedAsNew(buildSeedDraft(seedDraft));
  else startNew({ forceEmpty });
  if (seedDraft || replace_route) router.replace('/character-create');
  else router.navigate('/character-create');
}

/** Returns a deep copy of the seed, with default values for missing fields. */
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
