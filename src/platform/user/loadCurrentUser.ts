import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { CurrentUser } from '@/shared/account/session';
import { apiUsersGetMe } from './api';

/** The signed-in user's full record as it is now. */
export async function loadCurrentUser(): Promise<CurrentUser> {
  const known = useGlobalAuthStore.getState().authData?.user;
  const user = await apiUsersGetMe();
  // What has changed meanwhile, such as a new name, may be missing here.
  return known === useGlobalAuthStore.getState().authData?.user ? user : loadCurrentUser();
}
