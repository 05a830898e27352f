import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { AuthData, UserId } from '@/shared/account/session';
import { ApiClientError, type FailureKind } from './ApiClientError';

/** Who a call is made for. Null is a guest; undefined until the start-up has decided. */
export type Caller = UserId | null | undefined;

export function readCaller(): Caller {
  const { authData, isInitialized } = useGlobalAuthStore.getState();
  return authData?.user.user_id ?? (isInitialized ? null : undefined);
}

/**
 * Once the caller is gone, nothing more goes out for them, or it would go in the next person's name,
 * and no answer comes in. What a guest asks for goes on through a sign-in.
 */
export function assertCallerPresent(
  caller: Caller,
  session: AuthData | null,
  kind: FailureKind = 'signedOut',
): void {
  if (caller == null || String(caller) === String(session?.user.user_id)) return;
  throw new ApiClientError('登录已失效，请重新登录', { kind });
}
