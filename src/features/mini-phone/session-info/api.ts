import { LOAD_TIMEOUT_MS } from '@/features/chat/api';
import { apiClient } from '@/platform/server/apiClient';
import type { ChatSessionInfo } from './types';

export async function apiChatGetSessionInfo({
  params,
}: {
  params?: { sessionId: string };
}): Promise<ChatSessionInfo | undefined> {
  const { data } = await apiClient.get('/chat/getSessionInfo', {
    params,
    timeout: LOAD_TIMEOUT_MS,
  });
  return data.data;
}

/** Moves the user's copy of a work to another version. */
export async function apiChatUpgradeForkedAgent({
  bodyParams,
}: {
  bodyParams: { sessionId: string; toUserId: string; targetVersionId: string };
}): Promise<void> {
  await apiClient.post('/chat/upgradeForkedAgent', bodyParams);
}
