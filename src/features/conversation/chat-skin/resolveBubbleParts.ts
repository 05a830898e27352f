import { getContentItems, isRecalledMessage } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import type { BubblePart } from '../types';

/** The items that get a row each; a message without any is one row as a whole. */
export function resolveBubbleParts({ message }: { message: ChatMessage }): BubblePart[] {
  const { content } = message;
  if (isRecalledMessage(content)) return [];
  return getContentItems(content).map((_, index) => ({ kind: 'content', index }));
}
