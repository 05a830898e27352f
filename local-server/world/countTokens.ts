import type { UsageSnapshot } from '@/shared/energy/usage-snapshots';

/** What a character or a story is told about itself before every answer. */
const SETTING_TOKENS = 620;

export function countTokens(read: string, written: string): UsageSnapshot {
  return {
    meter: 'token_pair',
    input_tokens: SETTING_TOKENS + read.length,
    output_tokens: written.length,
  };
}
