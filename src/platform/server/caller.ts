import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { AuthData, UserId } from '@/shared/account/session';
import { ApiClientError, type FailureKind } from './ApiClientError';

/** The user for whom a call is made. Null for a guest, undefined until the session is known. */
export type Caller = UserId | null | undefined;

export function readCaller(): Caller {
  const { authData, isInitialized } = useGlobalAuthStore.getState();
  return authData?.user.user_id ?? (isInitialized ? null : undefined);
}

/**
 * Throws if the caller has signed out, so that no request is sent in the next user's name and no
 * response reaches the next user. A guest's requests continue after a sign-in.
 */
export function assertCallerPresent(
  caller: Caller,
  session: AuthData | null,
  kind: FailureKind = 'signedOut',
): void {
  if (caller == null || String(caller) === String(session?.user.user_id)) return;
  throw new ApiClientError('登录已失效，请重新登录', { kind });
}
