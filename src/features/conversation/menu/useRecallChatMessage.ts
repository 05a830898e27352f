import { showFailure } from '@/platform/server/showFailure';
import {
  ChatMessageType,
  isRecalledMessage,
  type UserOrAgentContent,
} from '@/shared/chat/message-content';
import {
  type ChatMessage,
  canRecallChatMessage,
  extractRecallReeditText,
} from '@/shared/chat/message-list';
import { apiChatRecallMessage } from '../api';
import { findMessage } from '../sync/findMessage';
import type { SetMessages } from '../types';
import { keepRecallReeditPayload } from './recallReedit';

/** Keeps the text of a message for editing, because the server discards it on recall. */
function keepForReedit({ content }: ChatMessage): void {
  if (content.type !== ChatMessageType.UserOrAgentMessage) return;
  const text = extractRecallReeditText(content);
  if (!text) return;
  keepRecallReeditPayload(content.messageId, { text, skit_input_type: content.skit_input_type });
}

export function useRecallChatMessage({
  sessionId,
  setMessages,
}: {
  sessionId: string;
  setMessages: SetMessages;
}) {
  const requestRecall = async (message: ChatMessage): Promise<UserOrAgentContent> => {
    const { messageIdFromDb } = message;
    if (messageIdFromDb == null) throw new Error('撤回缺少 messageIdFromDb');
    const response = await apiChatRecallMessage(
      { params: { sessionId, messageIdFromDb } },
      {
        isDone: async (options) => {
          const content = (await findMessage(sessionId, message, options))?.content;
          const isRecalled =
            content?.type === ChatMessageType.UserOrAgentMessage && isRecalledMessage(content);
          return isRecalled && { content };
        },
      },
    );
    if (!response?.content) throw new Error('撤回响应缺少 content');
    return response.content;
  };

  const recallMessage = async (message: ChatMessage): Promise<boolean> => {
    if (!canRecallChatMessage(message)) return false;
    if (!sessionId) throw new Error('撤回缺少 sessionId');
    // Must happen before the request. If its response is lost, the next poll returns the message
    // without its text.
    keepForReedit(message);
    try {
      const content = await requestRecall(message);
      const recalled = { content, updatedAt: content.recalled_at ?? undefined, isSending: false };
      setMessages((rows) =>
        rows.map((row) =>
          row.content.messageId === message.content.messageId ? { ...row, ...recalled } : row,
        ),
      );
      return true;
    } catch (error) {
      showFailure(error, (reason) => `撤回失败：${reason}`);
      return false;
    }
  };

  return { recallMessage };
}
