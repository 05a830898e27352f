import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { CurrentUser } from '@/shared/account/session';
import type { EmailAccount, PhoneAccount } from '../api';

type WithVerificationCode = { verificationCode: string };

export async function apiUsersSendBindEmailVerification({
  bodyParams,
}: {
  bodyParams: EmailAccount;
}): Promise<void> {
  await apiClient.post('/users/sendBindEmailVerification', bodyParams);
}

export async function apiUsersSendBindPhoneVerification({
  bodyParams,
}: {
  bodyParams: PhoneAccount;
}): Promise<void> {
  await apiClient.post('/users/sendBindPhoneVerification', bodyParams);
}

export function apiUsersBindEmail(
  { bodyParams }: { bodyParams: EmailAccount & WithVerificationCode },
  options?: ApiCallOptions<CurrentUser | null>,
) {
  return apiClient.post<CurrentUser | null>('/users/bindEmail', bodyParams, options);
}

export function apiUsersBindPhone(
  { bodyParams }: { bodyParams: PhoneAccount & WithVerificationCode },
  options?: ApiCallOptions<CurrentUser | null>,
) {
  return apiClient.post<CurrentUser | null>('/users/bindPhone', bodyParams, options);
}

export async function apiUsersDelete(options: ApiCallOptions<unknown>): Promise<void> {
  await apiClient.post<unknown>('/users/delete', undefined, options);
}
