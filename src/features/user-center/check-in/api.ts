import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { LookOptions } from '@/platform/server/lookForOutcome';
import type { CheckInResult, CheckInStatus } from '@/shared/energy/check-in-records';

/** `month` is "YYYY-MM". */
export function apiCheckInGetStatus(
  { params }: { params: { month: string } },
  options?: LookOptions,
) {
  return apiClient.get<CheckInStatus>('/check-in/getStatus', { ...options, params });
}

export function apiCheckInCheckIn(options?: ApiCallOptions) {
  return apiClient.post<CheckInResult>('/check-in/checkIn', {}, options);
}
