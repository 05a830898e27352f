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
 * Merges the edit `next` into `patch`. If `next` edits a section that `patch` lacks, the section's
 * other fields come from `serverSnapshot`.
 */
export function mergeCreationDraftPatch(
  serverSnapshot: CharacterDraftPatch,
  patch: CharacterDraftPatch,
  next: CharacterDraftPatch,
): CharacterDraftPatch {
  const merged = { ...patch, ...next };
  for (const key of ['userFields', 'relationship', 'profile'] as const) {
    if (key in next) {
      Object.assign(merged, { [key]: { ...(patch[key] ?? serverSnapshot[key]), ...next[key] } });
    }
  }
  return merged;
}
