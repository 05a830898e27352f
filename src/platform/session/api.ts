import { apiClient } from '@/platform/server/apiClient';
import type { AuthData } from '@/shared/account/session';

/** The start-up waits no longer for the session. */
export const AUTH_BOOTSTRAP_TIMEOUT_MS = 15_000;

export async function apiUsersTryRenewToken(): Promise<AuthData | null | undefined> {
  const { data } = await apiClient.get('/users/tryRenewToken', {
    retryWindowMs: AUTH_BOOTSTRAP_TIMEOUT_MS,
  });
  return data.data;
}
