import { apiClient } from '@/platform/server/apiClient';
import type { WorkOverview } from '@/shared/works/records';

/** Null for a work that is gone. */
export function apiWorksGetOverview({ params }: { params: { userId: string } }) {
  return apiClient.get<WorkOverview | null>('/works/getOverview', { params });
}
