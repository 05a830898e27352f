import { apiClient } from '@/platform/server/apiClient';
import type { AuthData } from '@/shared/account/session';

/** How long the start-up waits for the session. */
export const AUTH_BOOTSTRAP_TIMEOUT_MS = 15_000;

/** Renews the session. Returns null for a guest. */
export function apiUsersTryRenewToken() {
  return apiClient.get<AuthData | null>('/users/tryRenewToken', {
    retryWindowMs: AUTH_BOOTSTRAP_TIMEOUT_MS,
  });
}
