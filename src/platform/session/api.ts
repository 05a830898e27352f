import { apiClient } from '@/platform/server/apiClient';
import type { AuthData } from './types';

export async function apiUsersTryRenewToken(): Promise<AuthData | null | undefined> {
  const { data } = await apiClient.get('/users/tryRenewToken');
  return data.data;
}
