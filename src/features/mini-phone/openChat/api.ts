import type { PublicUserProfile } from '@/features/discovery/types';
import { apiClient } from '@/platform/server/apiClient';
import type { AgentMode, ChatSessionMode } from '@/shared/chat/sessions';

export type ChatAddFriendResult = {
  sessionId: string;
  /** The peer in that session; for a published character the user's own copy of it. */
  toUserId: string;
  session_mode: ChatSessionMode;
  nickname: string;
  avatar_url: string | null;
  agent_mode: AgentMode;
};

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
