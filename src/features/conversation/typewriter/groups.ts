import { hasTextUse } from '@/shared/chat/content-items';
import {
  CHAT_LOCAL_BILLING_MESSAGE_ID,
  ChatMessageType,
  type ContentItem,
  getContentItems,
} from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { trimText } from '@/shared/util/text';
import type { TypewriterGroup } from './queue';

export function getGroupKey({ content }: ChatMessage): string {
  return `message:${content.messageId}`;
}

function getSegmentKey(message: ChatMessage, contentIndex: number): string {
  return `${getGroupKey(message)}:content:${contentIndex}`;
}

export function getSegmentContentIndex(segmentKey: string): number {
  return Number(segmentKey.slice(segmentKey.lastIndexOf(':') + 1));
}

/**
 * Whether the item is typed out. A blank text isn't rendered, so its typing would never finish and
 * would block everything after it.
 */
function isTypewriterContentItem(item: ContentItem): boolean {
  return hasTextUse(item, 'typed') && trimText(item.value) !== '';
}

export function isIncomingLlmMessage({ displayRole, content }: ChatMessage): boolean {
  return (
    displayRole === 'to' &&
    content.type === ChatMessageType.UserOrAgentMessage &&
    content.messageId !== CHAT_LOCAL_BILLING_MESSAGE_ID
  );
}

/** Returns the texts of a message that are typed out one after another. */
function buildGroup(
  message: ChatMessage,
  isTyped = (_index: number): boolean => true,
): TypewriterGroup {
  const segmentKeys = getContentItems(message.content).flatMap((item, index) =>
    isTypewriterContentItem(item) && isTyped(index) ? [getSegmentKey(message, index)] : [],
  );
  return { key: getGroupKey(message), segmentKeys };
}

export function buildLiveGroups(arrived: readonly ChatMessage[]): TypewriterGroup[] {
  return arrived.filter(isIncomingLlmMessage).map((message) => buildGroup(message));
}

/**
 * Returns the texts to type when the user opens or returns to a conversation: the last item of the
 * newest reply if it is a text, or a new story's whole opening if `firstMessageAt` is set. Returns
 * none if the user has already replied, because the row may be outside the rendered range, where
 * typing would never finish.
 */
export function buildRestoreGroups(
  messages: readonly ChatMessage[],
  firstMessageAt?: number | null,
): TypewriterGroup[] {
  const latest = messages.findLast(
    (message) => message.displayRole === 'from' || isIncomingLlmMessage(message),
  );
  if (!latest || !isIncomingLlmMessage(latest)) return [];
  if (firstMessageAt == null) {
    const lastIndex = getContentItems(latest.content).length - 1;
    return [buildGroup(latest, (index) => index === lastIndex)];
  }
  return Number(latest.createdAt) === firstMessageAt ? [buildGroup(latest)] : [];
}
