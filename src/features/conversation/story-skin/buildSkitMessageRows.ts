import {
  CHAT_LOCAL_BILLING_MESSAGE_ID,
  ChatMessageType,
  type ContentItem,
  getContentItems,
  isRecalledMessage,
  isSupersededSystemNotice,
  type SystemNoticeContent,
} from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { isBlankItem } from '../items/isBlankItem';

/** Keys derive from the message, not its position, so rows keep their state when history loads. */
export type SkitMessageRow = { key: string; message: ChatMessage } & (
  | { kind: 'notice'; content: SystemNoticeContent }
  | { kind: 'content'; contentIndex: number; item: ContentItem }
  | { kind: 'billingInsufficient' | 'recalled' | 'sectionMedia' }
);

type BuildOptions = {
  /** False while the item is waiting to be typed out. */
  isContentVisible: (message: ChatMessage, contentIndex: number) => boolean;
  isMessagePlaying: (message: ChatMessage) => boolean;
  hasSectionMedia: boolean;
};

/** Returns the rows of a story, oldest first. */
export function buildSkitMessageRows(
  messages: readonly ChatMessage[],
  { isContentVisible, isMessagePlaying, hasSectionMedia }: BuildOptions,
): SkitMessageRow[] {
  return messages.flatMap((message, index): SkitMessageRow[] => {
    const { displayRole, messageIdFromDb, content } = message;
    const key = content.messageId;
    if (content.type === ChatMessageType.SystemNotice) {
      const isShown = !isSupersededSystemNotice(messages, index);
      return isShown ? [{ kind: 'notice', key, message, content }] : [];
    }
    if (content.type !== ChatMessageType.UserOrAgentMessage) return [];
    if (key === CHAT_LOCAL_BILLING_MESSAGE_ID) {
      return [{ kind: 'billingInsufficient', key, message }];
    }
    if (isRecalledMessage(content)) return [{ kind: 'recalled', key, message }];

    const rows = getContentItems(content).flatMap((item, contentIndex): SkitMessageRow[] => {
      if (isBlankItem(item) || !isContentVisible(message, contentIndex)) return [];
      return [{ kind: 'content', key: `${key}:${contentIndex}`, message, contentIndex, item }];
    });
    const isFinishedReply =
      displayRole !== 'from' && messageIdFromDb != null && !isMessagePlaying(message);
    if (hasSectionMedia && isFinishedReply && rows.length > 0) {
      rows.push({ kind: 'sectionMedia', key: `${key}:media`, message });
    }
    return rows;
  });
}
