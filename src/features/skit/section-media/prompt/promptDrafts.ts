import { createTypedDrafts } from '@/platform/session/createTypedDrafts';

type PromptDraft = { text: string; images: readonly string[] };

const NOTHING_TYPED: PromptDraft = { text: '', images: [] };

/**
 * Edited prompts that haven't been used yet, by item. They survive an accidental tap that closes
 * the sheet.
 */
export const promptDrafts = createTypedDrafts(NOTHING_TYPED);
