import { useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import type { ChatSessionInfo } from '@/shared/chat/session-info';
import { RealtimeStatus } from '@/shared/chat/sessions';
import { trimText } from '@/shared/util/text';
import { apiChatGetSessionInfo } from './api';

/** Loads a session's info, and derives the title and avatars of its page. */
export function useChatSessionInfo(
  sessionId: string | undefined,
  realtimeStatus: RealtimeStatus | null,
) {
  const {
    data: sessionInfo,
    // False during a refetch, so that the page stays as it is.
    isLoading: loading,
    error,
    refetch: refresh,
  } = useQuery({
    queryKey: ['chat-session-info', sessionId],
    queryFn: () => apiChatGetSessionInfo({ params: sessionId ? { sessionId } : undefined }),
    enabled: Boolean(sessionId),
    // Kept until sign-out, like the messages, so that a chat reopens without waiting.
    gcTime: Number.POSITIVE_INFINITY,
  });

  return useMemo(
    () => ({
      sessionInfo,
      loading,
      error,
      refresh,
      title: resolveTitle(sessionInfo, realtimeStatus),
      otherAvatarUri: sessionInfo?.toUser.avatar_url ?? null,
      selfAvatarUri: sessionInfo?.fromUser.avatar_url ?? null,
    }),
    [sessionInfo, loading, error, refresh, realtimeStatus],
  );
}

function resolveTitle(
  sessionInfo: ChatSessionInfo | undefined,
  realtimeStatus: RealtimeStatus | null,
): string {
  switch (realtimeStatus) {
    case RealtimeStatus.Typing:
      return '对方正在输入...';
    case RealtimeStatus.Executing:
      return '对方正在执行...';
    default:
      return trimText(sessionInfo?.toUser.nickname) || sessionInfo?.toUser.user_id || '未知用户';
  }
}
