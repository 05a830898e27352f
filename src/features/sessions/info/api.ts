import { assertFound } from '@/platform/server/ApiClientError';
import { apiClient } from '@/platform/server/apiClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import { stringifyIds } from '@/platform/server/stringifyIds';
import { LOAD_TIMEOUT_MS } from '@/platform/server/timeouts';
import { USER_CONSTS } from '@/shared/account/profile';
import type { ChatSessionInfo, ChatSessionPeer } from '@/shared/chat/session-info';

/** Replaces a participant whose account was deleted. */
const DELETED_PARTICIPANT: ChatSessionPeer = {
  user_id: '',
  nickname: USER_CONSTS.DELETED_NICKNAME,
};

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
    ...stringifyIds(info, 'sessionId'),
    toUser: stringifyIds(info.toUser ?? DELETED_PARTICIPANT, 'user_id', 'fork_user_id'),
    fromUser: info.fromUser ?? DELETED_PARTICIPANT,
  };
}
