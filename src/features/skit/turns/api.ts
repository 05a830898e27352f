import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { SkitRetellResult } from '@/shared/chat/skit-records';

/** Silent, because the caller shows its own error message. */
export function apiSkitsRetell(
  { bodyParams }: { bodyParams: { sessionId: string; toUserId: string } },
  options?: ApiCallOptions<SkitRetellResult | null>,
) {
  return apiClient.post<SkitRetellResult | null>('/skits/retell', bodyParams, {
    ...options,
    silentError: true,
  });
}
