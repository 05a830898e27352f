import { apiClient } from '@/platform/server/apiClient';
import type { ForumEntityType, ReportReason } from '@/shared/social/moderation';

type ReportsCreateRequest = {
  params: { relatedType: ForumEntityType; relatedId: string };
  bodyParams: { reason: ReportReason; description?: string };
};

export async function apiReportsCreate({
  params,
  bodyParams,
}: ReportsCreateRequest): Promise<void> {
  await apiClient.post('/reports/create', bodyParams, { params });
}
