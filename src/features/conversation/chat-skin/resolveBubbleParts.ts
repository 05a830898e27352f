import { getContentItems, isRecalledMessage } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import type { BubblePart } from '../types';

/** Returns the items that get a row of their own. A message without items gets a single row. */
export function resolveBubbleParts({ message }: { message: ChatMessage }): BubblePart[] {
  const { content } = message;
  if (isRecalledMessage(content)) return [];
  return getContentItems(content).map((_, index) => ({ kind: 'content', index }));
}
