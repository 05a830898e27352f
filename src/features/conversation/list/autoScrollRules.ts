import { type ChatMessage, isStored } from '@/shared/chat/message-list';
import type { ChatListPosition } from './ChatList';

/** Up to this distance from the end, in pixels, the user counts as being at the end. */
const BOTTOM_ZONE = 50;

export function isInBottomZone({ isFollowingEnd, distanceFromEnd }: ChatListPosition): boolean {
  return isFollowingEnd || distanceFromEnd <= BOTTOM_ZONE;
}

/**
 * Returns the messages that were added after the last known one. Older messages, which load above
 * it, aren't included. `known` contains the messages as they were last shown. Those that weren't
 * stored yet, and the low-energy notice, don't count as the last known one, because new messages
 * appear above them.
 */
export function findArrivedMessages(
  messages: readonly ChatMessage[],
  known: ReadonlyMap<string, ChatMessage>,
): ChatMessage[] {
  const lastKnownIndex = messages.findLastIndex(({ content }) => {
    const before = known.get(content.messageId);
    return before && isStored(before);
  });
  return messages.slice(lastKnownIndex + 1).filter(({ content }) => !known.has(content.messageId));
}

/**
 * Whether to scroll the list to its end: after each message by the user, and after other messages
 * if the user is near the end. A list that follows its end scrolls on its own.
 */
export function shouldScrollToEnd(
  arrived: readonly ChatMessage[],
  position: ChatListPosition,
): boolean {
  if (arrived.some(({ displayRole }) => displayRole === 'from')) return true;
  return arrived.length > 0 && !position.isFollowingEnd && isInBottomZone(position);
}
