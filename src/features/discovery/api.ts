import { apiClient } from '@/platform/server/apiClient';

/** Counts one view of a published work. A failure isn't shown to the user. */
export async function apiUsersRecordBlueprintView({
  bodyParams,
}: {
  bodyParams: { userId: string };
}): Promise<void> {
  await apiClient.post('/users/recordBlueprintView', bodyParams, { silentError: true });
}
