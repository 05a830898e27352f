import { router } from 'expo-router';
import type { AuthData } from '@/platform/session/types';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { leaveSignIn } from './leaveSignIn';
import { useRegistrationStore } from './registration/useRegistrationStore';

async function handleLoginSuccess(
  authData: AuthData,
  { skipSetPassword = false }: { skipSetPassword?: boolean } = {},
): Promise<void> {
  await UserAuthService.applySession(authData);
  useRegistrationStore.getState().clearRegistInfo();
  // A pending ticket waits until the password is set.
  if (authData.hasPassword === false && !skipSetPassword) router.push('/set-password');
  else leaveSignIn();
}

/** The last step of every sign-in: takes the session over and leads on. */
export function useHandleLoginSuccess() {
  return handleLoginSuccess;
}
