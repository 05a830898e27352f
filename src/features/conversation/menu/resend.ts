import {
  CHAT_LOCAL_BILLING_MESSAGE_ID,
  type ChatMessageContent,
  ChatMessageType,
  ContentItemType,
} from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import type { ChatSendOptions } from '../types';

export function toResendMessageOptions(content: ChatMessageContent): ChatSendOptions | null {
  if (content.type !== ChatMessageType.UserOrAgentMessage) return null;
  const contents = (content.contents ?? []).filter(({ type }) => type !== ContentItemType.Narrator);
  return contents.length > 0 ? { contents, skit_input_type: content.skit_input_type } : null;
}

export function canResendChatMessage({ displayRole, content }: ChatMessage): boolean {
  return (
    displayRole === 'from' &&
    content.messageId !== CHAT_LOCAL_BILLING_MESSAGE_ID &&
    toResendMessageOptions(content) !== null
  );
}
