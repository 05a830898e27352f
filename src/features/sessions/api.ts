import { apiClient } from '@/platform/server/apiClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import { stringifyIds } from '@/platform/server/stringifyIds';
import { LOAD_TIMEOUT_MS } from '@/platform/server/timeouts';
import type { ChatSessionListItem } from '@/shared/chat/records';
import type { AgentMode } from '@/shared/chat/sessions';

/** Newest first. */
export type ChatSessionListPage = { items: ChatSessionListItem[]; pageSize: number };

export async function apiChatGetSessionList(
  {
    params,
  }: {
    /** `cursor` is the `lastTime` of a session. Only older sessions are returned. */
    params: { cursor?: string; agentMode?: AgentMode; limit?: number; keyword?: string };
  },
  options?: ReadOptions,
): Promise<ChatSessionListPage> {
  const page = await apiClient.get<ChatSessionListPage>('/chat/getSessionList', {
    timeout: LOAD_TIMEOUT_MS,
    ...options,
    params,
  });
  return (
    page && {
      ...page,
      items: page.items.map((session) =>
        stringifyIds(session, 'sessionId', 'toUserId', 'boundMinichatSessionId'),
      ),
    }
  );
}
