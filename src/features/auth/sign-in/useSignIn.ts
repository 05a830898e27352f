import { useNavigation } from 'expo-router';
import type { AuthData } from '@/shared/account/session';
import { useSubmit } from '../form-kit/useSubmit';
import { useHandleLoginSuccess } from '../useHandleLoginSuccess';

/** Sends one sign-in at a time and leads on once the server has accepted the user. */
export function useSignIn({ failureText = '登录失败', skipSetPassword = false } = {}) {
  const { isSubmitting, submit } = useSubmit();
  const handleLoginSuccess = useHandleLoginSuccess();
  const navigation = useNavigation();

  /** A request that the user calls off gives no session. */
  const signIn = (request: () => Promise<AuthData | undefined>) =>
    submit({
      failureText,
      request: async () => {
        const authData = await request();
        // Whoever has left the page meanwhile has given this sign-in up.
        if (authData && navigation.isFocused()) {
          await handleLoginSuccess(authData, { skipSetPassword });
        }
      },
    });

  return { isLoggingIn: isSubmitting, signIn };
}
