import { showFailure } from '@/platform/server/showFailure';
import { type ChatMessage, canShowDeleteInChatList } from '@/shared/chat/message-list';
import { sleep } from '@/shared/util/timing';
import { message as toast } from '@/ui/overlays/toast/message';
import { apiChatDeleteMessage, apiChatGetMessages } from '../api';
import type { SetMessages } from '../types';

/** Such a row stands on this device alone. */
function isFailedSend({ messageIdFromDb, isSending, sendError }: ChatMessage): boolean {
  return messageIdFromDb == null && !isSending && sendError != null;
}

const GONE_CHECK_MS = 3000;

/** Often just the answer was lost: then the server would refuse to delete the message again. */
async function isGone(
  sessionId: string,
  { messageIdFromDb, createdAt }: ChatMessage,
): Promise<boolean> {
  const historyCursor = String(Number(createdAt) + 1);
  const params = { sessionId, direction: 'historyCursor', historyCursor } as const;
  const check = apiChatGetMessages({ params, silentError: true }).then(
    (page) => page.items?.every((row) => row.messageIdFromDb !== messageIdFromDb),
    () => false,
  );
  return (await Promise.race([check, sleep(GONE_CHECK_MS)])) === true;
}

export function useDeleteChatMessage({
  sessionId,
  setMessages,
  canDeleteAgentMessage = false,
}: {
  sessionId: string;
  setMessages: SetMessages;
  canDeleteAgentMessage?: boolean;
}) {
  /** A message on its way cannot be called back: it would only seem to be deleted. */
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
        await apiChatDeleteMessage({ params: { sessionId, messageIdFromDb } });
      } catch (error) {
        if (!(await isGone(sessionId, message))) {
          showFailure('删除失败：', error);
          return false;
        }
      }
    }
    setMessages((rows) => rows.filter((row) => row.content.messageId !== content.messageId));
    return true;
  };

  return { canDeleteMessage, deleteMessage };
}
