import { apiClient } from '@/platform/server/apiClient';
import { LOAD_TIMEOUT_MS } from '@/platform/server/timeouts';
import type { VersionCheckAnswer } from '@/shared/updates/client-update';

/** Whoever looks for an update waits for the answer. */
const LONGEST_RETRY_MS = 7000;

/** The identity headers of every request tell the server what runs here. */
export function apiVersion() {
  return apiClient.get<VersionCheckAnswer>('/version', {
    timeout: LOAD_TIMEOUT_MS,
    retryWindowMs: LONGEST_RETRY_MS,
  });
}
