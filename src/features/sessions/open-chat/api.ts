import { apiClient } from '@/platform/server/apiClient';
import { stringifyIds } from '@/platform/server/stringifyIds';
import type { ChatAddFriendResult } from '@/shared/chat/records';
import type { ChatSessionMode } from '@/shared/chat/sessions';

/** Also works for an existing friend, and then returns the existing session if there is one. */
export async function apiChatAddFriend({
  bodyParams,
  params,
}: {
  bodyParams: { userId: string; session_mode?: ChatSessionMode };
  params?: object;
}): Promise<ChatAddFriendResult> {
  const friend = await apiClient.post<ChatAddFriendResult>('/chat/addFriend', bodyParams, {
    params,
    ifLost: 'sendAgain',
    operationKey: `friend ${bodyParams.userId} ${bodyParams.session_mode}`,
  });
  return stringifyIds(friend, 'sessionId', 'toUserId');
}
