import { CHAT_LOCAL_BILLING_MESSAGE_ID } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import type { ChatListPosition } from './ChatList';

/** This close to the end, a reader counts as being there. */
const BOTTOM_ZONE = 50;

export function isInBottomZone({ isFollowingEnd, distanceFromEnd }: ChatListPosition): boolean {
  return isFollowingEnd || distanceFromEnd <= BOTTOM_ZONE;
}

/**
 * The messages that came in after all those known so far. Older pages arrive before them, and the
 * energy notice stays last whatever comes.
 */
export function takeArrivedMessages(
  messages: readonly ChatMessage[],
  knownIds: ReadonlySet<string>,
): ChatMessage[] {
  const lastKnown = messages.findLastIndex(
    ({ content: { messageId } }) =>
      knownIds.has(messageId) && messageId !== CHAT_LOCAL_BILLING_MESSAGE_ID,
  );
  return messages.slice(lastKnown + 1);
}

/** Sending brings the list to its end from anywhere; other news do so from near the end only. */
export function isBroughtToEnd(
  arrived: readonly ChatMessage[],
  position: ChatListPosition,
): boolean {
  if (arrived.some(({ displayRole }) => displayRole === 'from')) return true;
  return arrived.length > 0 && !position.isFollowingEnd && isInBottomZone(position);
}
