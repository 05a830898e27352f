import { useState } from 'react';
import type { ChatMessage } from '@/shared/chat/message-list';
import type {
  BubblePart,
  ChatTranslationHandle,
  MessageRowActions,
  TranslationDisplay,
} from '../types';
import { resolveMessageTranslation } from './translationRules';

type MessageTranslationRowInput = {
  message: ChatMessage;
  bubblePart?: BubblePart;
  chatTranslation?: ChatTranslationHandle;
  /** True while the message is being typed out. */
  hideDisplay?: boolean;
};

type MessageTranslationRow = {
  rowActions: MessageRowActions;
  /** Absent while the translation is hidden. */
  display?: TranslationDisplay;
};

/** Provides the translation below a row and the menu actions for it. */
export function useMessageTranslationRow({
  message,
  bubblePart,
  chatTranslation,
  hideDisplay = false,
}: MessageTranslationRowInput): MessageTranslationRow {
  const { canTranslate, isTranslating, translation } = resolveMessageTranslation(
    message,
    bubblePart,
    chatTranslation?.translatingItems ?? [],
  );
  const hasTranslation = translation.text !== undefined;
  const [translationCollapsed, setTranslationCollapsed] = useState(hasTranslation);

  const onTranslate = () => {
    if (!chatTranslation) throw new Error('会话未接入翻译能力');
    setTranslationCollapsed(false);
    return chatTranslation.onTranslateMessage(message.content.messageId, bubblePart);
  };

  return {
    rowActions: {
      canTranslate: canTranslate && chatTranslation !== undefined,
      isTranslating,
      hasTranslation,
      translationCollapsed,
      onTranslate,
      onToggleTranslation: () => setTranslationCollapsed((isCollapsed) => !isCollapsed),
    },
    display: hideDisplay || translationCollapsed ? undefined : translation,
  };
}
