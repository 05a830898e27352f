import { apiClient } from '@/platform/server/apiClient';
import type { MeditationCompletion, MeditationRecord } from '@/shared/energy/meditation';
import type { CursorPage } from '@/ui/list/createCursorPager';

/** Gives null when the server counted the hold and has nothing to tell. */
export function apiMeditationsComplete({ bodyParams }: { bodyParams: MeditationCompletion }) {
  return apiClient.post<{ energy_gained: number } | null>('/meditations/complete', bodyParams);
}

export function apiMeditationsGetListByUserId({ params }: { params: { cursor?: number } }) {
  return apiClient.get<CursorPage<MeditationRecord>>('/meditations/getListByUserId', { params });
}
