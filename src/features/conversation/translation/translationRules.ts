import {
  findFirstTranslatableContentIndex,
  getContentItemTranslatableText,
} from '@/shared/chat/content-items';
import { ChatMessageType, type ContentItem, getContentItems } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import type { TranslatedContent } from '@/shared/chat/records';
import { isTrimmedEmpty } from '@/shared/util/text';
import type { BubblePart, TranslationDisplay } from '../types';

export type MessageTranslation = {
  canTranslate: boolean;
  isTranslating: boolean;
  translation: TranslationDisplay;
};

export function getItemKey({ content }: ChatMessage, contentIndex: number): string {
  return `${content.messageId}:${contentIndex}`;
}

/**
 * Without `bubblePart`, returns the index of the first translatable item, or -1 if there is none.
 */
export function resolveTranslatableContentIndex(
  message: ChatMessage,
  bubblePart?: BubblePart,
): number {
  if (message.content.type !== ChatMessageType.UserOrAgentMessage) return -1;
  return bubblePart?.index ?? findFirstTranslatableContentIndex(message.content.contents);
}

/** Returns the stored translation, unless the item's text has changed since. */
export function getCachedContentItemTranslation(
  item: ContentItem | null | undefined,
  sourceText: string,
): string | undefined {
  const translation = item?.translation;
  if (!translation || isTrimmedEmpty(translation.text)) return undefined;
  return translation.sourceText === sourceText ? translation.text : undefined;
}

export function resolveMessageTranslation(
  message: ChatMessage,
  bubblePart: BubblePart | undefined,
  translatingItems: readonly string[],
): MessageTranslation {
  if (message.displayRole === 'from') {
    return { canTranslate: false, isTranslating: false, translation: { loading: false } };
  }
  const contentIndex = resolveTranslatableContentIndex(message, bubblePart);
  const item = getContentItems(message.content)[contentIndex];
  const sourceText = item ? getContentItemTranslatableText(item) : '';
  const text = getCachedContentItemTranslation(item, sourceText);
  const isUntranslated = text === undefined && sourceText !== '';
  const isTranslating =
    isUntranslated && translatingItems.includes(getItemKey(message, contentIndex));
  return {
    canTranslate: isUntranslated && message.messageIdFromDb != null,
    isTranslating,
    translation: { text, loading: isTranslating },
  };
}

/** Returns null, and applies nothing, if one of the translations doesn't belong to any item. */
export function applyTranslations(
  message: ChatMessage,
  translations: readonly TranslatedContent[],
): ChatMessage | null {
  const { content } = message;
  if (content.type !== ChatMessageType.UserOrAgentMessage || !content.contents) return null;
  const contents = [...content.contents];
  for (const { contentIndex, translation } of translations) {
    const item = contents[contentIndex];
    if (!item) return null;
    contents[contentIndex] = { ...item, translation };
  }
  return { ...message, content: { ...content, contents } };
}
