import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { CheckInResult, CheckInStatus } from '@/shared/energy/check-in-records';

/** `month` is "YYYY-MM". */
export async function apiCheckInGetStatus(
  { params }: { params: { month: string } },
  options?: ReadOptions,
): Promise<CheckInStatus> {
  const status = await apiClient.get<CheckInStatus>('/check-in/getStatus', { ...options, params });
  return {
    ...status,
    check_in_dates: status.check_in_dates ?? [],
    reward_ladder: status.reward_ladder?.filter((step) => step !== null),
  };
}

export function apiCheckInCheckIn(options?: ApiCallOptions<CheckInResult>) {
  return apiClient.post<CheckInResult>('/check-in/checkIn', {}, options);
}
