import { apiClient } from '@/platform/server/apiClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import { LOAD_TIMEOUT_MS } from '@/platform/server/timeouts';
import type { ChatSessionInfo } from '@/shared/chat/session-info';

export function apiChatGetSessionInfo(
  { params }: { params?: { sessionId: string } },
  options?: ReadOptions,
) {
  return apiClient.get<ChatSessionInfo>('/chat/getSessionInfo', {
    timeout: LOAD_TIMEOUT_MS,
    ...options,
    params,
  });
}
