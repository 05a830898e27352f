import { CHAT_LOCAL_BILLING_MESSAGE_ID } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import type { ChatListPosition } from './ChatList';

/** Up to this distance from the end, in pixels, the user counts as being at the end. */
const BOTTOM_ZONE = 50;

export function isInBottomZone({ isFollowingEnd, distanceFromEnd }: ChatListPosition): boolean {
  return isFollowingEnd || distanceFromEnd <= BOTTOM_ZONE;
}

/**
 * Returns the messages that were added after the last known one. Older messages, which load above
 * it, aren't included. The low-energy notice doesn't count as known, because it always stays last.
 */
export function findArrivedMessages(
  messages: readonly ChatMessage[],
  knownIds: ReadonlySet<string>,
): ChatMessage[] {
  const lastKnownIndex = messages.findLastIndex(
    ({ content: { messageId } }) =>
      knownIds.has(messageId) && messageId !== CHAT_LOCAL_BILLING_MESSAGE_ID,
  );
  return messages.slice(lastKnownIndex + 1);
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
