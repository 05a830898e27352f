import type { ValueOf } from '@/shared/util/types';

/** What the AI writes a whole work from. */
export const CreationAutoGenerateEntry = {
  /** From an idea. */
  Generate: 'generate',
  /** From a whole setting that was written elsewhere. */
  Import: 'import',
} as const;
export type CreationAutoGenerateEntry = ValueOf<typeof CreationAutoGenerateEntry>;
