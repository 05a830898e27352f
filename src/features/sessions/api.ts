import { apiClient } from '@/platform/server/apiClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import { LOAD_TIMEOUT_MS } from '@/platform/server/timeouts';
import type { ChatSessionListItem } from '@/shared/chat/records';
import type { AgentMode } from '@/shared/chat/sessions';

/** The newest first. */
export type ChatSessionListPage = { items: ChatSessionListItem[]; pageSize: number };

export function apiChatGetSessionList(
  {
    params,
  }: {
    /** With a cursor, the last time of a session, only the older ones come. */
    params: { cursor?: string; agentMode?: AgentMode; limit?: number; keyword?: string };
  },
  options?: ReadOptions,
) {
  return apiClient.get<ChatSessionListPage>('/chat/getSessionList', {
    timeout: LOAD_TIMEOUT_MS,
    ...options,
    params,
  });
}
