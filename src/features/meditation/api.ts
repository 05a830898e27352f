import { amongNew } from '@/platform/server/amongNew';
import { apiClient } from '@/platform/server/apiClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { MeditationCompletion, MeditationRecord } from '@/shared/energy/meditation';
import type { CursorPage } from '@/ui/list/createCursorPager';

/** Gives null when the server counted the hold and has nothing to tell. */
export function apiMeditationsComplete({ bodyParams }: { bodyParams: MeditationCompletion }) {
  const { transactionId, durationSeconds } = bodyParams;
  return apiClient.post<{ energy_gained: number } | null>('/meditations/complete', bodyParams, {
    patience: 'long',
    wish: transactionId, // a hold that could not be sent may wait for long
    ifLost: amongNew({
      read: async (options) => (await apiMeditationsGetListByUserId({ params: {} }, options)).items,
      idOf: ({ meditation_id }) => meditation_id,
      find: (records) =>
        records.find(({ duration_seconds }) => duration_seconds === durationSeconds),
    }),
  });
}

export function apiMeditationsGetListByUserId(
  { params }: { params: { cursor?: number } },
  options?: ReadOptions,
) {
  return apiClient.get<CursorPage<MeditationRecord>>('/meditations/getListByUserId', {
    ...options,
    params,
  });
}
