import type { ValueOf } from '@/shared/util/types';

/** The kind of text from which the AI writes a whole work. */
export const CreationAutoGenerateEntry = {
  /** An idea for the work. */
  Generate: 'generate',
  /** Complete settings that were written elsewhere. */
  Import: 'import',
} as const;
export type CreationAutoGenerateEntry = ValueOf<typeof CreationAutoGenerateEntry>;
