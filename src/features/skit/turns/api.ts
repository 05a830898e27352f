import { apiClient } from '@/platform/server/apiClient';
import type { SkitRetellResult } from '@/shared/chat/skit-records';

/** Silent: the caller tells of a failure, once it is certain. */
export function apiSkitsRetell({
  bodyParams,
}: {
  bodyParams: { sessionId: string; toUserId: string };
}) {
  return apiClient.post<SkitRetellResult | null>('/skits/retell', bodyParams, {
    silentError: true,
  });
}
