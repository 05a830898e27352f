import { router } from 'expo-router';
import { LOGIN_GATE_LOGIN_HREF } from '@/platform/session/LoginGate';
import { UserAuthService } from '@/platform/session/UserAuthService';
import type { AuthData } from '@/shared/account/session';
import { finishSignIn } from './finishSignIn';
import { useRegistrationStore } from './registration/useRegistrationStore';

async function handleLoginSuccess(
  authData: AuthData,
  { skipSetPassword = false }: { skipSetPassword?: boolean } = {},
): Promise<void> {
  await UserAuthService.applySession(authData);
  useRegistrationStore.getState().clearRegistInfo();
  if (authData.hasPassword === false && !skipSetPassword) {
    // Removes the sign-in pages from the stack, because the browser's back button could otherwise
    // reopen them. The password page later opens the page that required the sign-in.
    router.dismissTo(LOGIN_GATE_LOGIN_HREF);
    router.replace('/set-password');
  } else {
    finishSignIn();
  }
}

/** Returns a function that stores a new session and opens the next page. */
export function useHandleLoginSuccess() {
  return handleLoginSuccess;
}
