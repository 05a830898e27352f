import { apiClient } from '@/platform/server/apiClient';
import type { ChatAddFriendResult } from '@/shared/chat/records';
import type { ChatSessionMode } from '@/shared/chat/sessions';
import type { PublicUserProfile } from '@/shared/works/records';

/** Asked on every entry into a chat: for a friend it names the session that exists. */
export async function apiChatAddFriend({
  bodyParams,
  params,
}: {
  bodyParams: { userId: string; session_mode?: ChatSessionMode };
  params?: object;
}): Promise<ChatAddFriendResult> {
  const { data } = await apiClient.post('/chat/addFriend', bodyParams, { params });
  return data.data;
}

export async function apiUsersGetById({
  params,
}: {
  params: { userId: string; withFriendCheck?: boolean };
}): Promise<PublicUserProfile | undefined> {
  const { data } = await apiClient.get('/users/getById', { params });
  return data.data;
}
