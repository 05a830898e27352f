import {
  type ChatMessageContent,
  ChatMessageType,
  ContentItemType,
  getContentItems,
  isRecalledMessage,
  isSupersededSystemNotice,
  isVisibleMessage,
  SystemDirective,
} from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { toFiniteNumberOrNull } from '@/shared/util/values';
import { isBlankItem } from '../items/isBlankItem';
import type { BubblePart } from '../types';
import { resolveBubbleParts } from './resolveBubbleParts';
import { shouldShowTimeBefore } from './timeDivider';

/** Ids derive from the message, not its position, so rows keep their state when history loads. */
export type MessageListItem =
  | { type: 'time'; id: string; time: number | null }
  | { type: 'message'; id: string; message: ChatMessage; bubblePart?: BubblePart };

type BuildOptions = {
  /** Whether to show the counterpart's messages that ran a skill. */
  showSkillExecute?: boolean;
  isContentVisible?: (message: ChatMessage, contentIndex: number) => boolean;
};

/** Returns the rows of the chat, oldest first. */
export function buildMessageListItems(
  messages: readonly ChatMessage[],
  { showSkillExecute = false, isContentVisible = () => true }: BuildOptions = {},
): MessageListItem[] {
  const items: MessageListItem[] = [];
  let previousTime: number | null = null;
  messages.forEach((message, index) => {
    if (isHidden(message, showSkillExecute) || isSupersededSystemNotice(messages, index)) return;
    const parts = resolveBubbleParts({ message });
    const contents = getContentItems(message.content);
    const visibleParts = parts.filter((part) => {
      const item = contents[part.index];
      // A voice message without a transcript may still have audio.
      const hasContent = item && (item.type === ContentItemType.Audio || !isBlankItem(item));
      return hasContent && isContentVisible(message, part.index);
    });
    if (parts.length > 0 && visibleParts.length === 0) return; // blank, or not typed out yet

    const { messageId } = message.content;
    const time = toFiniteNumberOrNull(message.createdAt);
    if (shouldShowTimeBefore(index, messages, previousTime)) {
      items.push({ type: 'time', id: `time:${messageId}`, time });
    }
    previousTime = time;

    if (parts.length === 0) items.push({ type: 'message', id: messageId, message });
    for (const bubblePart of visibleParts) {
      items.push({ type: 'message', id: `${messageId}:${bubblePart.index}`, message, bubblePart });
    }
  });
  return items;
}

function isHidden({ displayRole, content }: ChatMessage, showSkillExecute: boolean): boolean {
  switch (displayRole) {
    case 'from':
      return content.type !== ChatMessageType.UserOrAgentMessage;
    case 'system':
      return (
        content.type === ChatMessageType.SystemDirective &&
        content.directive !== SystemDirective.ChangedCreationDraft
      );
    case 'to':
      if (isRecalledMessage(content)) return false;
      // Hides a reply without items, which would otherwise appear as raw JSON.
      return hasRunSkill(content) ? !showSkillExecute : !isVisibleMessage(content);
  }
}

/** Whether the message ran a skill. Chats show such messages only from the creation helper. */
export function hasRunSkill(content: ChatMessageContent): boolean {
  return content.type === ChatMessageType.UserOrAgentMessage && Boolean(content.execute?.skillId);
}
