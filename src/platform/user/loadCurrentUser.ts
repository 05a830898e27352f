import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { CurrentUser } from '@/shared/account/session';
import { apiUsersGetMe } from './api';

export async function loadCurrentUser(
  options?: Parameters<typeof apiUsersGetMe>[0],
): Promise<CurrentUser> {
  const known = useGlobalAuthStore.getState().authData?.user;
  const user = await apiUsersGetMe(options);
  // The response may lack a change that was made in the meantime, such as a new name.
  return known === useGlobalAuthStore.getState().authData?.user ? user : loadCurrentUser(options);
}
