import { isRefused } from '@/platform/server/ApiClientError';
import { showFailure } from '@/platform/server/showFailure';
import { ChatWakeType, ContentItemType } from '@/shared/chat/message-content';
import { type ChatMessage, isStored } from '@/shared/chat/message-list';
import { T } from '@/shared/i18n/translate';
import { dismissKeyboard } from '@/ui/controls/dismissKeyboard';
import { message as toast } from '@/ui/overlays/toast/message';
import { apiChatWake } from '../api';
import { toResendMessageOptions } from '../menu/resend';
import type { ChatSendOptions } from '../types';
import { sendMessage } from './sendMessage';

type Conversation = { sessionId: string; toUserId: string; pollNow: () => void };

export function createChatActions({ sessionId, toUserId, pollNow }: Conversation) {
  const send = async (message: ChatSendOptions): Promise<void> => {
    dismissKeyboard();
    try {
      await sendMessage({ sessionId, toUserId, message });
    } catch (error) {
      showFailure(error, (reason) => (isRefused(error) ? reason : T('发送失败请重试')));
    }
    pollNow();
  };

  return {
    send,
    sendQuickReply: async (text: string): Promise<void> => {
      const value = text.trim();
      if (value) await send({ contents: [{ type: ContentItemType.Text, value }] });
    },
    resend: async (old: ChatMessage, deleteOld: () => Promise<boolean>): Promise<void> => {
      const message = toResendMessageOptions(old.content);
      if (!message) throw new Error('该消息无法重新发送');
      if (!(await deleteOld())) return;
      const { messageId } = old.content;
      await send(isStored(old) ? message : { ...message, messageId });
    },
    wake: async (): Promise<void> => {
      const bodyParams = { sessionId, toUserId, wakeType: ChatWakeType.Poke };
      try {
        await apiChatWake({ bodyParams });
      } catch (error) {
        console.warn('[chat] 唤醒失败:', error);
        showFailure(error, (reason) => (isRefused(error) ? reason : T('唤醒智能体失败请重试')));
        return;
      }
      toast.info('唤醒指令已发送，TA将在准备就绪时回复。');
    },
  };
}
