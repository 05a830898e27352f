import { useNavigation } from 'expo-router';
import type { AuthData } from '@/shared/account/session';
import { useSubmit } from '../form-kit/useSubmit';
import { useHandleLoginSuccess } from '../useHandleLoginSuccess';

/** Sends one sign-in at a time. On success, stores the session and opens the next page. */
export function useSignIn({ failureText = '登录失败', skipSetPassword = false } = {}) {
  const { isSubmitting, submit } = useSubmit();
  const handleLoginSuccess = useHandleLoginSuccess();
  const navigation = useNavigation();

  /** `request` returns undefined if the user cancels it. */
  const signIn = (request: () => Promise<AuthData | undefined>) =>
    submit({
      failureText,
      request: async () => {
        const authData = await request();
        // A user who has left the page no longer wants to sign in.
        if (authData && navigation.isFocused()) {
          await handleLoginSuccess(authData, { skipSetPassword });
        }
      },
    });

  return { isLoggingIn: isSubmitting, signIn };
}
