import type { ValueOf } from '@/shared/util/types';

/** How far the stored sound of a spoken text is. */
export const TtsAudioCacheStatus = {
  Pending: 'pending',
  Success: 'success',
  Failed: 'failed',
  Cancelled: 'cancelled',
} as const;
export type TtsAudioCacheStatus = ValueOf<typeof TtsAudioCacheStatus>;
