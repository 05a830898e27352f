import { useCallback, useMemo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ChatMessage } from '@/shared/chat/message-list';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { useNewest } from '@/ui/hooks/useNewest';
import { ScrollControlsOverlay } from '@/ui/list/ScrollControls';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { ChatList } from '../list/ChatList';
import { useMessageListAutoScroll } from '../list/useMessageListAutoScroll';
import { MessageHistoryHeader } from '../notices/MessageHistoryHeader';
import type { ChatTranslationHandle, RecallReeditPayload } from '../types';
import { useMessageTypewriterPlayback } from '../typewriter/useMessageTypewriterPlayback';
import { buildMessageListItems, type MessageListItem } from './buildMessageListItems';
import { ChatListMessageRow } from './ChatListMessageRow';
import { ChatTimeDivider } from './ChatTimeDivider';
import { CHAT_TYPEWRITER_ENABLED } from './constants';

export type ChatMessageRowsProps = {
  /** Oldest first. */
  messages: ChatMessage[];
  sessionId: string;
  toUserId: string;
  showSkillExecute?: boolean;
  onLoadMoreHistory?: () => void;
  isLoadingMoreHistory?: boolean;
  hasNoMoreHistory?: boolean;
  onAtBottomChange?: (isAtBottom: boolean) => void;
  /** Null shows the first letter of the nickname; undefined hides the avatars on that side. */
  selfAvatarUri?: string | null;
  otherAvatarUri?: string | null;
  selfNickname?: string;
  otherNickname?: string;
  chatTranslation?: ChatTranslationHandle;
  onRecallReedit?: (payload: RecallReeditPayload) => void;
  agentHasVoice?: boolean;
};

export function ChatMessageRows({
  messages,
  sessionId,
  toUserId,
  showSkillExecute,
  onLoadMoreHistory,
  isLoadingMoreHistory = false,
  hasNoMoreHistory = false,
  onAtBottomChange,
  selfAvatarUri,
  otherAvatarUri,
  selfNickname,
  otherNickname,
  chatTranslation,
  onRecallReedit,
  agentHasVoice,
}: ChatMessageRowsProps) {
  const typewriter = useMessageTypewriterPlayback({
    messages,
    sessionId,
    enabled: CHAT_TYPEWRITER_ENABLED,
    isLoadingMoreHistory,
  });
  // Null while typing is disabled, because `typewriter` is new on every render and would re-render
  // all rows.
  const enabledTypewriter = CHAT_TYPEWRITER_ENABLED ? typewriter : null;

  const rows = useMemo(
    () =>
      buildMessageListItems(messages, {
        showSkillExecute,
        isContentVisible: (message, index) =>
          enabledTypewriter?.getContentPresentation(message, index).state !== 'hidden',
      }),
    [messages, showSkillExecute, enabledTypewriter],
  );
  const scroll = useMessageListAutoScroll({ messages, onAtBottomChange });

  const newestReedit = useNewest(onRecallReedit);
  const [reedit] = useState(
    () => (payload: RecallReeditPayload) => newestReedit.current?.(payload),
  );

  const renderRow = useCallback(
    (row: MessageListItem) => {
      if (row.type === 'time') return <ChatTimeDivider time={row.time} />;
      const { message, bubblePart } = row;
      const isOwn = message.displayRole === 'from';
      const presentation =
        bubblePart && enabledTypewriter?.getContentPresentation(message, bubblePart.index);
      return (
        <View testID={`row-${row.id}`}>
          <ChatListMessageRow
            message={message}
            contentIndex={bubblePart?.index}
            senderAvatarUri={isOwn ? selfAvatarUri : otherAvatarUri}
            senderNickname={isOwn ? selfNickname : otherNickname}
            toUserId={toUserId}
            chatTranslation={chatTranslation}
            playback={presentation?.state === 'typing' ? presentation.playback : undefined}
            onSkipTyping={
              enabledTypewriter?.isMessagePlaying(message)
                ? enabledTypewriter.skipMessage
                : undefined
            }
            onRecallReedit={reedit}
            agentHasVoice={agentHasVoice}
          />
        </View>
      );
    },
    [
      enabledTypewriter,
      selfAvatarUri,
      otherAvatarUri,
      selfNickname,
      otherNickname,
      toUserId,
      chatTranslation,
      agentHasVoice,
    ],
  );

  if (rows.length === 0 && !onLoadMoreHistory) {
    return (
      <View style={styles.empty}>
        <Text style={styles.emptyText}>暂无消息</Text>
      </View>
    );
  }
  return (
    <>
      <ChatList
        {...scroll.listProps}
        rows={rows}
        getRowKey={getRowKey}
        renderRow={renderRow}
        header={
          <MessageHistoryHeader
            onLoadMoreHistory={onLoadMoreHistory}
            isLoadingMoreHistory={isLoadingMoreHistory}
            hasNoMoreHistory={hasNoMoreHistory}
            color={chatTimeText}
            backgroundColor={chatListBg}
          />
        }
        onPullDown={hasNoMoreHistory ? undefined : onLoadMoreHistory}
        isRefreshing={isLoadingMoreHistory}
        contentPadding={CONTENT_PADDING}
      />
      {!UNSUPPORT_FEATURES.CHAT_SCROLL_CONTROLS && <ScrollControlsOverlay controls={scroll} />}
    </>
  );
}

/** Leaves room below the newest message for the button that opens the suggested replies. */
const CONTENT_PADDING = { paddingTop: 12, paddingBottom: 60 };
const getRowKey = ({ id }: MessageListItem) => id;

const { chatListBg, chatTimeText } = CURRENT_THEME.colors;

const styles = StyleSheet.create({
  empty: { alignItems: 'center', paddingVertical: 48 },
  emptyText: {
    overflow: 'hidden',
    paddingHorizontal: 8,
    borderRadius: 4,
    fontSize: 14,
    lineHeight: 20,
    color: chatTimeText,
    backgroundColor: chatListBg, // keeps the text readable on an image
  },
});
