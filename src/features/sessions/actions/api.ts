import { apiClient } from '@/platform/server/apiClient';
import type { UnreadCountByScene } from '../unread/useNotificationUnreadStore';

type SessionParams = { params: { sessionId: string } };

/** Silent: it goes on behind the open chat, and the next message has it tried again. */
export async function apiChatMarkSessionRead({
  params,
}: SessionParams): Promise<{ unread_count_by_scene?: UnreadCountByScene } | undefined> {
  const { data } = await apiClient.post('/chat/markSessionRead', {}, { params, silentError: true });
  return data.data;
}

export async function apiChatClearSession({ params }: SessionParams): Promise<void> {
  await apiClient.post('/chat/clearSession', {}, { params });
}

export async function apiChatDeleteSession({ params }: SessionParams): Promise<void> {
  await apiClient.post('/chat/deleteSession', {}, { params });
}
