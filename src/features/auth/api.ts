import { isRefused } from '@/platform/server/ApiClientError';
import { apiClient } from '@/platform/server/apiClient';
import type { EVerificationType } from '@/shared/account/profile';
import type { AuthData } from '@/shared/account/session';
import type { RegistInfo } from './registration/useRegistrationStore';

export type PhoneAccount = { countryCode: string; phone: string };
export type EmailAccount = { email: string };
export type LoginCredential = { verificationCode: string } | { password: string };

/** The data that an identity provider, such as Apple, returns for a user. */
export type SocialAuthCredential = {
  providerId: string;
  email?: string;
  idToken: string;
  provider: string;
};

export async function apiAuthSendPhoneVerification({
  bodyParams,
}: {
  bodyParams: PhoneAccount;
}): Promise<void> {
  await apiClient.post('/auth/sendPhoneVerification', bodyParams);
}

export function apiAuthPhoneLogin({ bodyParams }: { bodyParams: PhoneAccount & LoginCredential }) {
  return apiClient.post<AuthData>('/auth/phoneLogin', bodyParams);
}

/** Without a type, the server sends a code for signing in. */
export async function apiAuthSendEmailVerification({
  bodyParams,
}: {
  bodyParams: EmailAccount & { type?: EVerificationType };
}): Promise<void> {
  await apiClient.post('/auth/sendEmailVerification', bodyParams);
}

export function apiAuthLogin({ bodyParams }: { bodyParams: EmailAccount & LoginCredential }) {
  return apiClient.post<AuthData>('/auth/login', bodyParams);
}

export function apiAuthSetPassword({ bodyParams }: { bodyParams: { password: string } }) {
  return apiClient.post<AuthData | null>('/auth/setPassword', bodyParams, { ifLost: 'sendAgain' });
}

export async function apiAuthResetPassword({
  bodyParams,
}: {
  bodyParams: EmailAccount & { verificationCode: string; newPassword: string };
}): Promise<void> {
  const { email, newPassword: password } = bodyParams;
  let signIn: Promise<unknown> | undefined;
  await apiClient.post<unknown>('/auth/resetPassword', bodyParams, {
    ifLost: (options) => {
      // All checks share one sign-in, because the server limits the attempts with a wrong password.
      signIn ??= apiClient.post('/auth/login', { email, password }, options).catch((error) => {
        if (isRefused(error)) return false;
        throw error;
      });
      return signIn;
    },
  });
}

export function apiAuthSocialLogin({
  bodyParams,
}: {
  bodyParams: SocialAuthCredential & { registInfo: RegistInfo };
}) {
  return apiClient.post<AuthData | null>('/auth/social-login', bodyParams);
}
