import { apiClient } from '@/platform/server/apiClient';
import type { WorkOverview } from '@/shared/works/records';

export async function apiWorksGetOverview({
  params,
}: {
  params: { userId: string };
}): Promise<WorkOverview | undefined> {
  const { data } = await apiClient.get('/works/getOverview', { params });
  return data.data;
}
