import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';

/** `deleted` is false when there was no friendship to end. */
export function apiUsersDeleteFriend(
  { bodyParams }: { bodyParams: { userId: string } },
  options?: ApiCallOptions<{ deleted: boolean }>,
) {
  return apiClient.post<{ deleted: boolean }>('/users/deleteFriend', bodyParams, options);
}
