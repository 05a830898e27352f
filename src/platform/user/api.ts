import { apiClient } from '@/platform/server/apiClient';
import type { UserUpdatable } from '@/shared/account/profile';
import type { CurrentUser } from '@/shared/account/session';

export async function apiUsersGetMe(): Promise<CurrentUser | undefined> {
  const { data } = await apiClient.get('/users/getMe');
  return data.data;
}

export async function apiUsersUpdate({
  bodyParams,
}: {
  bodyParams: UserUpdatable;
}): Promise<CurrentUser | undefined> {
  const { data } = await apiClient.post('/users/update', bodyParams);
  return data.data;
}

/** The image has been uploaded before. */
export async function apiUsersChangeAvatarByUrl({
  bodyParams,
}: {
  bodyParams: { avatar_url: string };
}): Promise<{ avatar_url: string } | undefined> {
  const { data } = await apiClient.post('/users/changeAvatarByUrl', bodyParams);
  return data.data;
}
