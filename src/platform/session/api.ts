import { apiClient } from '@/platform/server/apiClient';
import type { AuthData } from '@/shared/account/session';

/** The start-up waits no longer for the session. */
export const AUTH_BOOTSTRAP_TIMEOUT_MS = 15_000;

/** Null for a guest, who has nothing to renew. */
export function apiUsersTryRenewToken() {
  return apiClient.get<AuthData | null>('/users/tryRenewToken', {
    retryWindowMs: AUTH_BOOTSTRAP_TIMEOUT_MS,
  });
}
