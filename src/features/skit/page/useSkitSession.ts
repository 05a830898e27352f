import { useConversationSession } from '@/features/conversation/sync/useConversationSession';
import { CHAT_CONSTS } from '@/shared/chat/message-content';
import { ChatSessionMode } from '@/shared/chat/sessions';

export function useSkitSession(sessionId: string) {
  return useConversationSession({
    sessionId,
    rejectedMode: ChatSessionMode.Minichat,
    reason: '当前会话是微聊，请从会话列表重新进入',
    pageSize: CHAT_CONSTS.CHAT_SKIT_DEFAULT_HISTORY_CURSOR_LIMIT,
  });
}
