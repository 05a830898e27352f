import { showFailure } from '@/platform/server/showFailure';
import { type ChatMessage, canShowDeleteInChatList } from '@/shared/chat/message-list';
import { message as toast } from '@/ui/overlays/toast/message';
import { apiChatDeleteMessage } from '../api';
import { deletedMessages } from '../sync/deletedMessages';
import { findMessage } from '../sync/findMessage';
import { isFailedSend } from '../sync/isFailedSend';
import type { SetMessages } from '../types';

export function useDeleteChatMessage({
  sessionId,
  setMessages,
  canDeleteAgentMessage = false,
}: {
  sessionId: string;
  setMessages: SetMessages;
  canDeleteAgentMessage?: boolean;
}) {
  /** A message that is being sent can't be deleted, because it would still arrive. */
  const canDeleteMessage = (message: ChatMessage): boolean =>
    isFailedSend(message) ||
    (!message.isSending && canShowDeleteInChatList(message, { canDeleteAgentMessage }));

  const deleteMessage = async (message: ChatMessage): Promise<boolean> => {
    if (!canDeleteMessage(message)) return false;
    const { content, messageIdFromDb } = message;
    if (!isFailedSend(message)) {
      if (!sessionId || messageIdFromDb == null) {
        toast.error('该消息未同步，无法从服务端删除');
        return false;
      }
      try {
        await apiChatDeleteMessage(
          { params: { sessionId, messageIdFromDb } },
          { isDone: async (options) => !(await findMessage(sessionId, message, options)) },
        );
      } catch (error) {
        showFailure(error, (reason) => `删除失败：${reason}`);
        return false;
      }
    }
    setMessages((rows) => rows.filter((row) => row.content.messageId !== content.messageId));
    deletedMessages.add(sessionId, content.messageId, { isUnsent: isFailedSend(message) });
    return true;
  };

  return { canDeleteMessage, deleteMessage };
}
