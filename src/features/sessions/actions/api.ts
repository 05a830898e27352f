import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { UnreadCountByScene } from '../unread/useNotificationUnreadStore';

type SessionParams = { params: { sessionId: string } };

/** Silent, because it runs in the background of an open chat and repeats with the next message. */
export function apiChatMarkSessionRead({ params }: SessionParams) {
  return apiClient.post<{ unread_count_by_scene?: UnreadCountByScene | null }>(
    '/chat/markSessionRead',
    {},
    { params, silentError: true },
  );
}

export async function apiChatClearSession(
  { params }: SessionParams,
  options?: ApiCallOptions<unknown>,
): Promise<void> {
  await apiClient.post('/chat/clearSession', {}, { ...options, params });
}

export async function apiChatDeleteSession(
  { params }: SessionParams,
  options?: ApiCallOptions<unknown>,
): Promise<void> {
  await apiClient.post('/chat/deleteSession', {}, { ...options, params });
}
