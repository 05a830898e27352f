import type {
  CharacterDraft,
  CharacterGenerateResult,
  SkitDraft,
  SkitGenerateSetupResult,
} from '@/shared/creation/types';

export type Drafts = { character: CharacterDraft; skit: SkitDraft };

export type GeneratedSetups = { character: CharacterGenerateResult; skit: SkitGenerateSetupResult };
