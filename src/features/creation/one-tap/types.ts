import type {
  CharacterDraft,
  CharacterGenerateResult,
  SkitDraft,
  SkitGenerateSetupResult,
} from '@/shared/creation/types';
import type { ValueOf } from '@/shared/util/types';

export const CreationAutoGenerateEntry = {
  /** From an idea. */
  Generate: 'generate',
  /** From a whole setting that was written elsewhere. */
  Import: 'import',
} as const;
export type CreationAutoGenerateEntry = ValueOf<typeof CreationAutoGenerateEntry>;

/** The draft of each kind of work. */
export type Drafts = { character: CharacterDraft; skit: SkitDraft };

/** What the AI writes for each kind of work. */
export type GeneratedSetups = { character: CharacterGenerateResult; skit: SkitGenerateSetupResult };
