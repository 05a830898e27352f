import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { CheckInResult, CheckInStatus } from '@/shared/energy/check-in-records';

/** `month` is "YYYY-MM". */
export function apiCheckInGetStatus(
  { params }: { params: { month: string } },
  options?: Pick<ApiCallOptions, 'silentError' | 'retryWindowMs'>,
) {
  return apiClient.get<CheckInStatus>('/check-in/getStatus', { params, ...options });
}

export function apiCheckInCheckIn() {
  return apiClient.post<CheckInResult>('/check-in/checkIn', {});
}
