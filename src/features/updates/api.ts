import { apiClient } from '@/platform/server/apiClient';
import { LOAD_TIMEOUT_MS } from '@/platform/server/timeouts';
import type { VersionCheckAnswer } from '@/shared/updates/client-update';

/** How long a failed check is retried. Kept short, because a user may be waiting for the result. */
const RETRY_WINDOW_MS = 7000;

/** Needs no parameters, because the identity headers of every request contain the version. */
export function apiVersion() {
  return apiClient.get<VersionCheckAnswer>('/version', {
    timeout: LOAD_TIMEOUT_MS,
    retryWindowMs: RETRY_WINDOW_MS,
  });
}
