import { apiClient } from '@/platform/server/apiClient';
import type { ChatAddFriendResult } from '@/shared/chat/records';
import type { ChatSessionMode } from '@/shared/chat/sessions';

/** Called whenever a chat is opened. For an existing friend, it returns the existing session. */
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
    operationKey: `friend ${bodyParams.userId} ${bodyParams.session_mode}`,
  });
}
