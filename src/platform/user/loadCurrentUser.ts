import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { CurrentUser } from '@/shared/account/session';
import { apiUsersGetMe } from './api';

/** The signed-in user's full record as it is now. */
export async function loadCurrentUser(
  options?: Parameters<typeof apiUsersGetMe>[0],
): Promise<CurrentUser> {
  const known = useGlobalAuthStore.getState().authData?.user;
  const user = await apiUsersGetMe(options);
  // What has changed meanwhile, such as a new name, may be missing here.
  return known === useGlobalAuthStore.getState().authData?.user ? user : loadCurrentUser(options);
}
