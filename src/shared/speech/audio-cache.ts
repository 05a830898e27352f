import type { ValueOf } from '@/shared/util/types';

/** The status of the stored audio for a spoken text. */
export const TtsAudioCacheStatus = {
  Pending: 'pending',
  Success: 'success',
  Failed: 'failed',
  Cancelled: 'cancelled',
} as const;
export type TtsAudioCacheStatus = ValueOf<typeof TtsAudioCacheStatus>;
