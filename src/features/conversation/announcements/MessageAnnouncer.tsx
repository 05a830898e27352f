import { useLayoutEffect, useRef, useState } from 'react';
import { AccessibilityInfo, Platform, StyleSheet, Text, View } from 'react-native';
import { isVisibleMessage } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { ranSkill } from '../chat-skin/buildMessageListItems';
import { useArrivedMessages } from '../list/useArrivedMessages';
import { useShown } from '../list/useShown';
import { isIncomingLlmMessage } from '../typewriter/groups';
import { describeMessage } from './describeMessage';

type MessageAnnouncerProps = {
  messages: readonly ChatMessage[];
  /** The latest page is here; what comes with it or before it is history. */
  isFresh: boolean;
  /** Who says all of the counterpart's messages; a story's items name their own speakers. */
  speaker?: string;
};

/**
 * Tells a screen reader each new message of the counterpart, whole and once, however slowly the list
 * types it. It has to be there before a message comes: browsers announce only what changes in it.
 */
export function MessageAnnouncer({ messages, isFresh, speaker }: MessageAnnouncerProps) {
  const [newsIds, setNewsIds] = useState<readonly string[]>([]);
  const isShownFresh = useShown(isFresh);
  const wasFresh = useRef(isFresh);

  useArrivedMessages(messages, (arrived) => {
    const news = wasFresh.current ? arrived.filter(isAnnounced) : [];
    if (news.length === 0) return;
    setNewsIds(news.map(({ content }) => content.messageId));
    // Does nothing in a browser.
    AccessibilityInfo.announceForAccessibility(
      news.map((message) => describeMessage(message, speaker)).join('\n'),
    );
  });
  useLayoutEffect(() => {
    wasFresh.current = isShownFresh;
  }, [isShownFresh]);

  if (Platform.OS !== 'web') return null;
  // Read from the list, so that a recalled message can't be found here either.
  const news = messages.filter(
    (message) => newsIds.includes(message.content.messageId) && isAnnounced(message),
  );
  return (
    <View accessibilityLiveRegion="polite" testID="new-messages" style={styles.hidden}>
      {news.map((message) => (
        <Text key={message.content.messageId}>{describeMessage(message, speaker)}</Text>
      ))}
    </View>
  );
}

function isAnnounced(message: ChatMessage): boolean {
  const { content } = message;
  return isIncomingLlmMessage(message) && isVisibleMessage(content) && !ranSkill(content);
}

const styles = StyleSheet.create({
  hidden: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', pointerEvents: 'none' },
});
