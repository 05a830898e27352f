import { useNavigation } from 'expo-router';
import type { AuthData } from '@/shared/account/session';
import { useSubmit } from '../form-kit/useSubmit';
import { useHandleLoginSuccess } from '../useHandleLoginSuccess';

/** Sends one sign-in at a time. Once it succeeds, the app continues as that user. */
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
        // Leaving the page cancels the sign-in.
        if (authData && navigation.isFocused()) {
          await handleLoginSuccess(authData, { skipSetPassword });
        }
      },
    });

  return { isLoggingIn: isSubmitting, signIn };
}
