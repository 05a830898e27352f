import type { CharacterDraft } from './types';

type MergedSection = 'userFields' | 'relationship' | 'profile';

/**
 * An edit of a character draft. `userFields`, `relationship` and `profile` may contain only the
 * changed fields.
 */
export type CharacterDraftPatch = Omit<Partial<CharacterDraft>, MergedSection> & {
  [Key in MergedSection]?: Partial<CharacterDraft[Key]>;
};

/**
 * Adds the edit `next` to `patch`. An edited section that `patch` doesn't contain yet starts from
 * `serverSnapshot`.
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
