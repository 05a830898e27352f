import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';

/** Counts one view of a live work; nobody is told when it fails. */
export async function apiUsersRecordBlueprintView({
  bodyParams,
}: {
  bodyParams: { userId: string };
}): Promise<void> {
  await apiClient.post('/users/recordBlueprintView', bodyParams, { silentError: true });
}

/** `deleted` is false when there was no friendship to end. */
export function apiUsersDeleteFriend(
  { bodyParams }: { bodyParams: { userId: string } },
  options?: ApiCallOptions,
) {
  return apiClient.post<{ deleted: boolean }>('/users/deleteFriend', bodyParams, options);
}
