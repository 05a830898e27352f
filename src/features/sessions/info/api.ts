import { assertFound } from '@/platform/server/ApiClientError';
import { apiClient } from '@/platform/server/apiClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import { LOAD_TIMEOUT_MS } from '@/platform/server/timeouts';
import { USER_CONSTS } from '@/shared/account/profile';
import type { ChatSessionInfo } from '@/shared/chat/session-info';

/** Replaces a participant whose account was deleted. */
const DELETED_PARTICIPANT = { user_id: '', nickname: USER_CONSTS.DELETED_NICKNAME };

export async function apiChatGetSessionInfo(
  { params }: { params?: { sessionId: string } },
  options?: ReadOptions,
): Promise<ChatSessionInfo> {
  const info = await apiClient.get<ChatSessionInfo | null>('/chat/getSessionInfo', {
    timeout: LOAD_TIMEOUT_MS,
    ...options,
    params,
  });
  assertFound(info, '会话不存在或已删除');
  return {
    ...info,
    toUser: info.toUser ?? DELETED_PARTICIPANT,
    fromUser: info.fromUser ?? DELETED_PARTICIPANT,
  };
}
