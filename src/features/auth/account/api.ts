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

export async function apiUsersBindEmail({
  bodyParams,
}: {
  bodyParams: EmailAccount & VerifiedBy;
}): Promise<CurrentUser | undefined> {
  const { data } = await apiClient.post('/users/bindEmail', bodyParams);
  return data.data;
}

export async function apiUsersBindPhone({
  bodyParams,
}: {
  bodyParams: PhoneAccount & VerifiedBy;
}): Promise<CurrentUser | undefined> {
  const { data } = await apiClient.post('/users/bindPhone', bodyParams);
  return data.data;
}

export async function apiUsersDelete(): Promise<void> {
  await apiClient.post('/users/delete');
}
