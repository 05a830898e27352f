import { useLayoutEffect, useRef, useState } from 'react';
import { AccessibilityInfo, Platform, StyleSheet, Text, View } from 'react-native';
import { isVisibleMessage } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { useLastFocusedValue } from '@/ui/hooks/useLastFocusedValue';
import { hasRunSkill } from '../chat-skin/buildMessageListItems';
import { useArrivedMessages } from '../list/useArrivedMessages';
import { isIncomingLlmMessage } from '../typewriter/groups';
import { describeMessage } from './describeMessage';

type MessageAnnouncerProps = {
  messages: readonly ChatMessage[];
  /**
   * Whether the latest page of messages has loaded. Only messages that arrive later are announced.
   */
  isFresh: boolean;
  /** The counterpart's name. Absent in stories, whose items name their own speakers. */
  speaker?: string;
};

/**
 * Announces the counterpart's new messages to screen readers, once and in full, even while the list
 * is still typing them out. Must be mounted before a message arrives, because browsers announce
 * only changes within a live region.
 */
export function MessageAnnouncer({ messages, isFresh, speaker }: MessageAnnouncerProps) {
  const [announcedIds, setAnnouncedIds] = useState<readonly string[]>([]);
  const isShownFresh = useLastFocusedValue(isFresh);
  const wasFresh = useRef(isFresh);

  useArrivedMessages(messages, (arrived) => {
    const newMessages = wasFresh.current ? arrived.filter(isAnnounced) : [];
    if (newMessages.length === 0) return;
    setAnnouncedIds(newMessages.map(({ content }) => content.messageId));
    // Has no effect in browsers, which use the live region below.
    AccessibilityInfo.announceForAccessibility(
      newMessages.map((message) => describeMessage(message, speaker)).join('\n'),
    );
  });
  useLayoutEffect(() => {
    wasFresh.current = isShownFresh;
  }, [isShownFresh]);

  if (Platform.OS !== 'web') return null;
  // Uses the current messages, so that a recalled message also disappears from the live region.
  const announced = messages.filter(
    (message) => announcedIds.includes(message.content.messageId) && isAnnounced(message),
  );
  return (
    <View accessibilityLiveRegion="polite" testID="new-messages" style={styles.hidden}>
      {announced.map((message) => (
        <Text key={message.content.messageId}>{describeMessage(message, speaker)}</Text>
      ))}
    </View>
  );
}

function isAnnounced(message: ChatMessage): boolean {
  const { content } = message;
  return isIncomingLlmMessage(message) && isVisibleMessage(content) && !hasRunSkill(content);
}

const styles = StyleSheet.create({
  hidden: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', pointerEvents: 'none' },
});
