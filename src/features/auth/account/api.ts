import { apiClient } from '@/platform/server/apiClient';
import type { CurrentUser } from '@/shared/account/session';
import type { EmailAccount, PhoneAccount } from '../api';

type VerifiedBy = { verificationCode: string };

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

export function apiUsersBindEmail({ bodyParams }: { bodyParams: EmailAccount & VerifiedBy }) {
  return apiClient.post<CurrentUser>('/users/bindEmail', bodyParams);
}

export function apiUsersBindPhone({ bodyParams }: { bodyParams: PhoneAccount & VerifiedBy }) {
  return apiClient.post<CurrentUser>('/users/bindPhone', bodyParams);
}

export async function apiUsersDelete(): Promise<void> {
  await apiClient.post('/users/delete');
}
