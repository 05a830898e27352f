import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { CurrentUser } from '@/shared/account/session';
import { apiUsersGetMe } from './api';

export async function loadCurrentUser(
  options?: Parameters<typeof apiUsersGetMe>[0],
): Promise<CurrentUser> {
  const userBefore = useGlobalAuthStore.getState().authData?.user;
  const user = await apiUsersGetMe(options);
  // If the session's user record has changed during the request, the response may lack that change,
  // so the user is loaded again.
  return userBefore === useGlobalAuthStore.getState().authData?.user
    ? user
    : loadCurrentUser(options);
}
