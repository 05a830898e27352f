import type { ValueOf } from '@/shared/util/types';

/** What the `characterId` in the character editor's URL refers to. */
export const CharacterCreateIdType = {
  /** A cast slot for a new character, which may replace the slot's current member. */
  LocalDraftPending: 'local-draft-pending',
  /** A cast member that exists only in the story. */
  LocalDraft: 'local-draft',
  /** A cast slot with a character from the library. */
  BoundAgent: 'bound-agent',
} as const;
export type CharacterCreateIdType = ValueOf<typeof CharacterCreateIdType>;

/** Whether the URL lacks the cast slot to which the character belongs. */
export function isInvalidBoundAgentRoute({
  characterIdType,
  characterId,
}: {
  characterIdType?: string;
  characterId?: string;
}): boolean {
  return characterIdType === CharacterCreateIdType.BoundAgent && !characterId;
}
