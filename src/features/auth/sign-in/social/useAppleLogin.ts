import { useRegistrationStore } from '../../registration/useRegistrationStore';
import { useSignIn } from '../useSignIn';
import { socialAuthManager } from './SocialAuthManager';

export function useAppleLogin() {
  const { isLoggingIn, signIn } = useSignIn({
    failureText: 'Apple 登录失败',
    skipSetPassword: true,
  });
  const loginWithApple = () =>
    signIn(async () => {
      const { registInfo } = useRegistrationStore.getState();
      try {
        return await socialAuthManager.signIn('apple', { registInfo });
      } catch (error) {
        if (/cancel|ERR_REQUEST_CANCELED/.test(String(error))) return undefined;
        throw error;
      }
    });
  return { loginWithApple, appleLoading: isLoggingIn };
}
