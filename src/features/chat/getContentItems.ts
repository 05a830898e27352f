import {
  type ChatMessageContent,
  ChatMessageType,
  type ContentItem,
} from '@/shared/chat/message-content';

/** Empty for messages that carry no items. */
export function getContentItems(content: ChatMessageContent): readonly ContentItem[] {
  return content.type === ChatMessageType.UserOrAgentMessage ? (content.contents ?? []) : [];
}
