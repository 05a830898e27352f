import { getContentItems, isRecalledMessage } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import type { BubblePart } from '../types';

/** Returns one part per item of the message, or none if the message was recalled. */
export function resolveBubbleParts({ message }: { message: ChatMessage }): BubblePart[] {
  const { content } = message;
  if (isRecalledMessage(content)) return [];
  return getContentItems(content).map((_, index) => ({ kind: 'content', index }));
}
