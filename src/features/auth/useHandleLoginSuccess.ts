import { router } from 'expo-router';
import { navigateToAuthenticatedHome } from '@/platform/navigation/navigator';
import { LoginGate } from '@/platform/session/LoginGate';
import type { AuthData } from '@/platform/session/types';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { useRegistrationStore } from './registration/useRegistrationStore';

async function handleLoginSuccess(
  authData: AuthData,
  { skipSetPassword = false }: { skipSetPassword?: boolean } = {},
): Promise<void> {
  await UserAuthService.applySession(authData);
  useRegistrationStore.getState().clearRegistInfo();
  // A pending ticket waits until the password is set.
  if (authData.hasPassword === false && !skipSetPassword) router.push('/set-password');
  else if (LoginGate.hasTicket()) LoginGate.complete();
  else navigateToAuthenticatedHome();
}

/** The last step of every sign-in: takes the session over and leads on. */
export function useHandleLoginSuccess() {
  return handleLoginSuccess;
}
