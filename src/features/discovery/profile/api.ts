import { apiClient } from '@/platform/server/apiClient';

/** Counts one view of a live work; nobody is told when it fails. */
export async function apiUsersRecordBlueprintView({
  bodyParams,
}: {
  bodyParams: { userId: string };
}): Promise<void> {
  await apiClient.post('/users/recordBlueprintView', bodyParams, { silentError: true });
}

/** `deleted` is false when there was no friendship to end. */
export async function apiUsersDeleteFriend({
  bodyParams,
}: {
  bodyParams: { userId: string };
}): Promise<{ deleted: boolean }> {
  const { data } = await apiClient.post('/users/deleteFriend', bodyParams);
  return data.data;
}
