import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';

/** `deleted` is false if there was no friendship. */
export function apiUsersDeleteFriend(
  { bodyParams }: { bodyParams: { userId: string } },
  options?: ApiCallOptions<{ deleted: boolean }>,
) {
  return apiClient.post<{ deleted: boolean }>('/users/deleteFriend', bodyParams, options);
}
