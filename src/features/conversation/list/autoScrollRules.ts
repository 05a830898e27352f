import { CHAT_LOCAL_BILLING_MESSAGE_ID } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import type { ChatListPosition } from './ChatList';

/** Distance from the end, in pixels, within which the user counts as being there. */
const BOTTOM_ZONE = 50;

export function isInBottomZone({ isFollowingEnd, distanceFromEnd }: ChatListPosition): boolean {
  return isFollowingEnd || distanceFromEnd <= BOTTOM_ZONE;
}

/**
 * Returns the messages that came in after all known ones. Older pages load before those, and the
 * low-energy notice doesn't count because it always stays last.
 */
export function findArrivedMessages(
  messages: readonly ChatMessage[],
  knownIds: ReadonlySet<string>,
): ChatMessage[] {
  const lastKnown = messages.findLastIndex(
    ({ content: { messageId } }) =>
      knownIds.has(messageId) && messageId !== CHAT_LOCAL_BILLING_MESSAGE_ID,
  );
  return messages.slice(lastKnown + 1);
}

/**
 * Whether the list should scroll to its end: always after the user sends a message, for other new
 * messages only from near the end.
 */
export function shouldScrollToEnd(
  arrived: readonly ChatMessage[],
  position: ChatListPosition,
): boolean {
  if (arrived.some(({ displayRole }) => displayRole === 'from')) return true;
  return arrived.length > 0 && !position.isFollowingEnd && isInBottomZone(position);
}
