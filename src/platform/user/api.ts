import { assertFound } from '@/platform/server/ApiClientError';
import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { LookOptions } from '@/platform/server/lookForOutcome';
import type { UserUpdatable } from '@/shared/account/profile';
import type { CurrentUser } from '@/shared/account/session';
import type { PublicUserProfile } from '@/shared/works/records';

export function apiUsersGetMe(options?: LookOptions) {
  return apiClient.get<CurrentUser>('/users/getMe', options);
}

/** Anybody, or a character, as the viewer sees them. */
export async function apiUsersGetById(
  { params }: { params: { userId: string; withFriendCheck?: boolean } },
  options?: LookOptions,
): Promise<PublicUserProfile> {
  const profile = await apiClient.get<PublicUserProfile | null>('/users/getById', {
    ...options,
    params,
  });
  assertFound(profile, '用户不存在或已注销');
  return profile;
}

export function apiUsersUpdate({ bodyParams }: { bodyParams: UserUpdatable }) {
  return apiClient.post<CurrentUser>('/users/update', bodyParams);
}

/** The image has been uploaded before. */
export function apiUsersChangeAvatarByUrl(
  { bodyParams }: { bodyParams: { avatar_url: string } },
  options?: ApiCallOptions,
) {
  return apiClient.post<{ avatar_url: string }>('/users/changeAvatarByUrl', bodyParams, options);
}
