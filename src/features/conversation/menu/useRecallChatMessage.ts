import { ApiClientError } from '@/platform/server/ApiClientError';
import { ensureDone } from '@/platform/server/ensureDone';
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

/** The server forgets what a recalled message said: it is kept here for writing it anew. */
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
    return ensureDone(
      async (options) => {
        const params = { sessionId, messageIdFromDb };
        const answer = await apiChatRecallMessage({ params }, options);
        if (!answer?.content) throw new ApiClientError('撤回响应缺少 content');
        return answer.content;
      },
      async (options) => {
        const known = (await findMessage(sessionId, message, options))?.content;
        const isRecalled =
          known?.type === ChatMessageType.UserOrAgentMessage && isRecalledMessage(known);
        return isRecalled && known;
      },
    );
  };

  const recallMessage = async (message: ChatMessage): Promise<boolean> => {
    if (!canRecallChatMessage(message)) return false;
    if (!sessionId) throw new Error('撤回缺少 sessionId');
    // Beforehand: when the answer gets lost, the next poll brings the recalled message.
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
      showFailure('撤回失败：', error);
      return false;
    }
  };

  return { recallMessage };
}
