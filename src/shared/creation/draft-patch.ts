import type { CharacterDraft } from './types';

type Merged = 'userFields' | 'relationship' | 'profile';

/** An edit of a character's draft; of these three records it may name just what it changes. */
export type CharacterDraftPatch = Omit<Partial<CharacterDraft>, Merged> & {
  [Key in Merged]?: Partial<CharacterDraft[Key]>;
};

/**
 * The patch after one more edit. Its records are complete: they start from the earlier patch, and
 * only without one from what the server holds, so that entries which a reset took away stay away.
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
