import { apiClient } from '@/platform/server/apiClient';
import type { ChatAddFriendResult } from '@/shared/chat/records';
import type { ChatSessionMode } from '@/shared/chat/sessions';

/** Asked on every entry into a chat: for a friend it names the session that exists. */
export function apiChatAddFriend({
  bodyParams,
  params,
}: {
  bodyParams: { userId: string; session_mode?: ChatSessionMode };
  params?: object;
}) {
  return apiClient.post<ChatAddFriendResult>('/chat/addFriend', bodyParams, {
    params,
    ifLost: 'sendAgain',
    wish: `friend ${bodyParams.userId} ${bodyParams.session_mode}`,
  });
}
