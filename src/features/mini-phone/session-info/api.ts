import { apiClient } from '@/platform/server/apiClient';
import type { ChatSessionInfo } from './types';

export async function apiChatGetSessionInfo({
  params,
}: {
  params?: { sessionId: string };
}): Promise<ChatSessionInfo | undefined> {
  const { data } = await apiClient.get('/chat/getSessionInfo', { params });
  return data.data;
}
