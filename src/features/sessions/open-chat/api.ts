import { assertFound } from '@/platform/server/ApiClientError';
import { apiClient } from '@/platform/server/apiClient';
import type { LookOptions } from '@/platform/server/lookForOutcome';
import type { ChatAddFriendResult } from '@/shared/chat/records';
import type { ChatSessionMode } from '@/shared/chat/sessions';
import type { PublicUserProfile } from '@/shared/works/records';

/** Asked on every entry into a chat: for a friend it names the session that exists. */
export function apiChatAddFriend({
  bodyParams,
  params,
}: {
  bodyParams: { userId: string; session_mode?: ChatSessionMode };
  params?: object;
}) {
  return apiClient.post<ChatAddFriendResult>('/chat/addFriend', bodyParams, { params });
}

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
