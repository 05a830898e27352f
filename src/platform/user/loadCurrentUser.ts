import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { CurrentUser } from '@/shared/account/session';
import { apiUsersGetMe } from './api';

export async function loadCurrentUser(
  options?: Parameters<typeof apiUsersGetMe>[0],
): Promise<CurrentUser> {
  const userBefore = useGlobalAuthStore.getState().authData?.user;
  const user = await apiUsersGetMe(options);
  // If the session's user record has changed in the meantime, the response may lack that change.
  return userBefore === useGlobalAuthStore.getState().authData?.user
    ? user
    : loadCurrentUser(options);
}
