import type { CharacterDraft } from './types';

type Merged = 'userFields' | 'relationship' | 'profile';

/**
 * An edit of a character draft. `userFields`, `relationship` and `profile` may contain only the
 * changed fields.
 */
export type CharacterDraftPatch = Omit<Partial<CharacterDraft>, Merged> & {
  [Key in Merged]?: Partial<CharacterDraft[Key]>;
};

/**
 * Returns the patch with one more edit. Its records are complete: each starts from the earlier
 * patch, or from the server's record if the patch has none, so that entries removed by a reset stay
 * removed.
 */
export function mergeCreationDraftPatch(
  serverSnapshot: CharacterDraftPatch,
  patch: CharacterDraftPatch,
  next: CharacterDraftPatch,
): CharacterDraftPatch {
  const merged = { ...patch, ...next };
  for (const key of ['userFields', 'relationship', 'profile'] as const) {
    if (key in next)
      Object.assign(merged, { [key]: { ...(patch[key] ?? serverSnapshot[key]), ...next[key] } });
  }
  return merged;
}
