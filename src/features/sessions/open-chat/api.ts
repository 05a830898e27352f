import { apiClient } from '@/platform/server/apiClient';
import type { ChatAddFriendResult } from '@/shared/chat/records';
import type { ChatSessionMode } from '@/shared/chat/sessions';

/** Also works for an existing friend, and then returns the existing session if there is one. */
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
