import { assertFound } from '@/platform/server/ApiClientError';
import { apiClient } from '@/platform/server/apiClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import { stringifyIds } from '@/platform/server/stringifyIds';
import type { UserUpdatable } from '@/shared/account/profile';
import type { CurrentUser } from '@/shared/account/session';
import type { PublicUserProfile } from '@/shared/works/records';

export function apiUsersGetMe(options?: ReadOptions) {
  return apiClient.get<CurrentUser>('/users/getMe', options);
}

/** Loads the public profile of a user, character or story. */
export async function apiUsersGetById(
  { params }: { params: { userId: string; withFriendCheck?: boolean } },
  options?: ReadOptions,
): Promise<PublicUserProfile> {
  const profile = await apiClient.get<PublicUserProfile | null>('/users/getById', {
    ...options,
    params,
  });
  assertFound(profile, '用户不存在或已注销');
  return stringifyIds(profile, 'sessionId', 'toUserId', 'blueprint_user_id');
}

export function apiUsersUpdate({ bodyParams }: { bodyParams: UserUpdatable }) {
  const { nickname } = bodyParams;
  const findRenamed = async (options: ReadOptions) => {
    const user = await apiUsersGetMe(options);
    return user.nickname === nickname && user;
  };
  return apiClient.post<CurrentUser | null>('/users/update', bodyParams, {
    // The server accepts a new nickname only once in 30 days, so it would reject a second request.
    ...(nickname ? { isDone: findRenamed } : { ifLost: 'sendAgain' }),
    // Each set of fields has its own key, because a newer save with the same key ends the resending
    // of an older one.
    operationKey: `profile ${Object.keys(bodyParams)}`,
  });
}

/** Sets the avatar to an image that has been uploaded before. */
export function apiUsersChangeAvatarByUrl({ bodyParams }: { bodyParams: { avatar_url: string } }) {
  return apiClient.post<{ avatar_url: string } | null>('/users/changeAvatarByUrl', bodyParams, {
    ifLost: 'sendAgain',
  });
}
