import type { ValueOf } from '@/shared/util/types';

/** How the character editor reads the `characterId` of its address. */
export const CharacterCreateIdType = {
  /** A cast slot that is to be filled now. */
  LocalDraftPending: 'local-draft-pending',
  /** A cast member who lives only in the story. */
  LocalDraft: 'local-draft',
  /** A cast slot bound to a character of the library. */
  BoundAgent: 'bound-agent',
} as const;
export type CharacterCreateIdType = ValueOf<typeof CharacterCreateIdType>;

/** Without its slot the editor would not know where the character belongs. */
export function isInvalidBoundAgentRoute({
  characterIdType,
  characterId,
}: {
  characterIdType?: string;
  characterId?: string;
}): boolean {
  return characterIdType === CharacterCreateIdType.BoundAgent && !characterId;
}
