import { useCallback, useMemo, useState } from 'react';
import { isRefused } from '@/platform/server/ApiClientError';
import { showFailure } from '@/platform/server/showFailure';
import { ChatMessageType, isRecalledMessage } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { useNewest } from '@/ui/hooks/useNewest';
import { message as toast } from '@/ui/overlays/toast/message';
import { apiChatTranslateMessage } from '../api';
import type { BubblePart, ChatTranslationHandle, SetMessages } from '../types';
import { applyTranslations, getItemKey, resolveTranslatableContentIndex } from './translationRules';

/** Lets the user translate messages. Several translations can be pending at once. */
export function useChatTranslation(list: {
  messages: readonly ChatMessage[];
  setMessages: SetMessages;
}): ChatTranslationHandle {
  const [translatingItems, setTranslatingItems] = useState<readonly string[]>([]);
  const newest = useNewest(list);

  const onTranslateMessage = useCallback(async (messageId: string, bubblePart?: BubblePart) => {
    const findMessage = () =>
      newest.current.messages.find(({ content }) => content.messageId === messageId);

    const message = findMessage();
    if (message?.messageIdFromDb == null) {
      toast.error('该消息尚未同步，暂时无法翻译');
      return;
    }
    if (message.content.type !== ChatMessageType.UserOrAgentMessage) {
      throw new Error('仅支持翻译用户/角色消息');
    }
    const contentIndex = resolveTranslatableContentIndex(message, bubblePart);
    if (contentIndex < 0) throw new Error('无可翻译内容');

    const key = getItemKey(message, contentIndex);
    setTranslatingItems((keys) => [...keys, key]);
    let failure: unknown;
    const response = await apiChatTranslateMessage({
      bodyParams: { messageIdFromDb: String(message.messageIdFromDb), contentIndex },
    }).catch((error) => {
      failure = error;
    });
    setTranslatingItems((keys) => keys.filter((other) => other !== key));

    const translations = response?.translations ?? [];
    const current = findMessage();
    if (current && isRecalledMessage(current.content)) return; // nothing is left to translate
    if (translations.length === 0 || (current && !applyTranslations(current, translations))) {
      showFailure(failure, (reason) => (isRefused(failure) ? reason : '翻译失败，请重试'));
      return;
    }
    newest.current.setMessages((rows) =>
      rows.map((row) =>
        row.content.messageId === messageId ? (applyTranslations(row, translations) ?? row) : row,
      ),
    );
  }, []);

  return useMemo(
    () => ({ onTranslateMessage, translatingItems }),
    [onTranslateMessage, translatingItems],
  );
}
