import type {
  CharacterDraft,
  CharacterGenerateResult,
  SkitDraft,
  SkitGenerateSetupResult,
} from '@/shared/creation/types';

/** The draft of each kind of work. */
export type Drafts = { character: CharacterDraft; skit: SkitDraft };

/** What the AI writes for each kind of work. */
export type GeneratedSetups = { character: CharacterGenerateResult; skit: SkitGenerateSetupResult };
