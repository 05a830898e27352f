import type { UsageSnapshot } from '@/shared/energy/usage-snapshots';

/** The assumed length of the character's or story's description, which is part of every prompt. */
const SETTING_TOKENS = 620;

export function countTokens(input: string, output: string): UsageSnapshot {
  return {
    meter: 'token_pair',
    input_tokens: SETTING_TOKENS + input.length,
    output_tokens: output.length,
  };
}
