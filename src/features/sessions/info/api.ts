import { apiClient } from '@/platform/server/apiClient';
import type { LookOptions } from '@/platform/server/lookForOutcome';
import { LOAD_TIMEOUT_MS } from '@/platform/server/timeouts';
import type { ChatSessionInfo } from '@/shared/chat/session-info';

export function apiChatGetSessionInfo(
  { params }: { params?: { sessionId: string } },
  options?: LookOptions,
) {
  return apiClient.get<ChatSessionInfo>('/chat/getSessionInfo', {
    timeout: LOAD_TIMEOUT_MS,
    ...options,
    params,
  });
}
