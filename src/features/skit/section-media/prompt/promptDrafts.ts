import { createTypedDrafts } from '@/platform/session/createTypedDrafts';

type PromptDraft = { text: string; images: readonly string[] };

const NOTHING_TYPED: PromptDraft = { text: '', images: [] };

/** Rewritten prompts that nothing was made from yet, by item: a stray tap closes the sheet. */
export const promptDrafts = createTypedDrafts(NOTHING_TYPED);
