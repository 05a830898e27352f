import { apiClient } from '@/platform/server/apiClient';
import type { EVerificationType } from '@/shared/account/profile';
import type { AuthData } from '@/shared/account/session';
import type { RegistInfo } from './registration/useRegistrationStore';

export type PhoneAccount = { countryCode: string; phone: string };
export type EmailAccount = { email: string };
export type LoginCredential = { verificationCode: string } | { password: string };

/** What an identity platform says about a user. */
export type SocialAuthCredential = {
  providerId: string;
  email?: string;
  idToken: string;
  provider: string;
};

type SignInAnswer = Promise<AuthData | undefined>;

export async function apiAuthSendPhoneVerification({
  bodyParams,
}: {
  bodyParams: PhoneAccount;
}): Promise<void> {
  await apiClient.post('/auth/sendPhoneVerification', bodyParams);
}

export async function apiAuthPhoneLogin({
  bodyParams,
}: {
  bodyParams: PhoneAccount & LoginCredential;
}): SignInAnswer {
  const { data } = await apiClient.post('/auth/phoneLogin', bodyParams);
  return data.data;
}

/** Without a type the code is one to sign in with. */
export async function apiAuthSendEmailVerification({
  bodyParams,
}: {
  bodyParams: EmailAccount & { type?: EVerificationType };
}): Promise<void> {
  await apiClient.post('/auth/sendEmailVerification', bodyParams);
}

export async function apiAuthLogin({
  bodyParams,
}: {
  bodyParams: EmailAccount & LoginCredential;
}): SignInAnswer {
  const { data } = await apiClient.post('/auth/login', bodyParams);
  return data.data;
}

export async function apiAuthSetPassword({
  bodyParams,
}: {
  bodyParams: { password: string };
}): SignInAnswer {
  const { data } = await apiClient.post('/auth/setPassword', bodyParams);
  return data.data;
}

export async function apiAuthResetPassword({
  bodyParams,
}: {
  bodyParams: EmailAccount & { verificationCode: string; newPassword: string };
}): Promise<void> {
  await apiClient.post('/auth/resetPassword', bodyParams);
}

export async function apiAuthSocialLogin({
  bodyParams,
}: {
  bodyParams: SocialAuthCredential & { registInfo: RegistInfo };
}): SignInAnswer {
  const { data } = await apiClient.post('/auth/social-login', bodyParams);
  return data.data;
}
