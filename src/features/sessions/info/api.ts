import { apiClient } from '@/platform/server/apiClient';
import { LOAD_TIMEOUT_MS } from '@/platform/server/timeouts';
import type { ChatSessionInfo } from '@/shared/chat/session-info';

export function apiChatGetSessionInfo({ params }: { params?: { sessionId: string } }) {
  return apiClient.get<ChatSessionInfo>('/chat/getSessionInfo', {
    params,
    timeout: LOAD_TIMEOUT_MS,
  });
}

/** Moves the user's copy of a work to another version. */
export async function apiChatUpgradeForkedAgent({
  bodyParams,
}: {
  bodyParams: { sessionId: string; toUserId: string; targetVersionId: string };
}): Promise<void> {
  await apiClient.post('/chat/upgradeForkedAgent', bodyParams);
}
