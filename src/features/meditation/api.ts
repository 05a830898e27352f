import { apiClient } from '@/platform/server/apiClient';
import { findNewEntry } from '@/platform/server/findNewEntry';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { MeditationRecord } from '@/shared/energy/meditation';
import type { CursorPage } from '@/ui/list/createCursorPager';

/** Returns null if the server has saved the hold but sends no data. */
export function apiMeditationsComplete(
  { bodyParams }: { bodyParams: { durationSeconds: number } },
  options?: ApiCallOptions<{ energy_gained?: number } | null>,
) {
  return apiClient.post<{ energy_gained?: number } | null>('/meditations/complete', bodyParams, {
    ...options,
    patience: 'long',
    ifLost: findNewEntry({
      read: async (options) => (await apiMeditationsGetListByUserId({ params: {} }, options)).items,
      idOf: ({ meditation_id }) => meditation_id,
      find: (records) =>
        records.find(({ duration_seconds }) => duration_seconds === bodyParams.durationSeconds),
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
