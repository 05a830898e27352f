import { apiClient } from '@/platform/server/apiClient';
import type { LookOptions } from '@/platform/server/lookForOutcome';
import type { UserUpdatable } from '@/shared/account/profile';
import type { CurrentUser } from '@/shared/account/session';

export function apiUsersGetMe(options?: LookOptions) {
  return apiClient.get<CurrentUser>('/users/getMe', options);
}

export function apiUsersUpdate({ bodyParams }: { bodyParams: UserUpdatable }) {
  return apiClient.post<CurrentUser>('/users/update', bodyParams);
}

/** The image has been uploaded before. */
export function apiUsersChangeAvatarByUrl({ bodyParams }: { bodyParams: { avatar_url: string } }) {
  return apiClient.post<{ avatar_url: string }>('/users/changeAvatarByUrl', bodyParams);
}
