import { router } from 'expo-router';
import { LOGIN_GATE_LOGIN_HREF } from '@/platform/session/LoginGate';
import { UserAuthService } from '@/platform/session/UserAuthService';
import type { AuthData } from '@/shared/account/session';
import { leaveSignIn } from './leaveSignIn';
import { useRegistrationStore } from './registration/useRegistrationStore';

async function handleLoginSuccess(
  authData: AuthData,
  { skipSetPassword = false }: { skipSetPassword?: boolean } = {},
): Promise<void> {
  await UserAuthService.applySession(authData);
  useRegistrationStore.getState().clearRegistInfo();
  if (authData.hasPassword === false && !skipSetPassword) {
    // A pending ticket waits until the password is set. The browser's own "back" asks no page, so
    // no sign-in page may be left below this one.
    router.dismissTo(LOGIN_GATE_LOGIN_HREF);
    router.replace('/set-password');
  } else {
    leaveSignIn();
  }
}

/** The last step of every sign-in: takes the session over and leads on. */
export function useHandleLoginSuccess() {
  return handleLoginSuccess;
}
