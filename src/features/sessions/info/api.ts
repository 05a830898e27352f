import { apiClient } from '@/platform/server/apiClient';
import { LOAD_TIMEOUT_MS } from '@/platform/server/timeouts';
import type { ChatSessionInfo } from '@/shared/chat/session-info';

export function apiChatGetSessionInfo({ params }: { params?: { sessionId: string } }) {
  return apiClient.get<ChatSessionInfo>('/chat/getSessionInfo', {
    params,
    timeout: LOAD_TIMEOUT_MS,
  });
}
