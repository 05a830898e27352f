import { apiClient } from '@/platform/server/apiClient';

/** Counts one view of a live work; nobody is told when it fails. */
export async function apiUsersRecordBlueprintView({
  bodyParams,
}: {
  bodyParams: { userId: string };
}): Promise<void> {
  await apiClient.post('/users/recordBlueprintView', bodyParams, { silentError: true });
}
