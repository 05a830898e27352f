import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type {
  SkitMediaGenerateRequest,
  SkitMediaTaskQuery,
  SkitMediaTaskResult,
  SkitSectionMediaKey,
} from '@/shared/chat/skit-records';

// Silent, because the caller shows the failure, unless the section has been deleted.
const SILENT = { silentError: true };

export function apiSkitMediaGenerate(
  { bodyParams }: { bodyParams: SkitMediaGenerateRequest },
  options?: ApiCallOptions<SkitMediaTaskResult>,
) {
  return apiClient.post<SkitMediaTaskResult>('/skit-media/generate', bodyParams, {
    ...options,
    ...SILENT,
  });
}

export function apiSkitMediaGetTask({ params }: { params: SkitMediaTaskQuery }) {
  return apiClient.get<SkitMediaTaskResult>('/skit-media/getTask', { params, ...SILENT });
}

export async function apiSkitMediaDeleteMedia(
  { bodyParams }: { bodyParams: SkitSectionMediaKey },
  options?: ApiCallOptions<unknown>,
): Promise<void> {
  await apiClient.post('/skit-media/deleteMedia', bodyParams, options);
}
