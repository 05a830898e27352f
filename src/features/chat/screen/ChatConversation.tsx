import { useIsFocused } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ChatMessageList } from '@/features/conversation/chat-skin/ChatMessageList';
import { ConversationLoading } from '@/features/conversation/notices/ConversationLoading';
import { MessageAnnouncer } from '@/features/conversation/screen-reader/MessageAnnouncer';
import { createChatActions } from '@/features/conversation/sync/chatActions';
import { useChatTranslation } from '@/features/conversation/translation/useChatTranslation';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { resolveChatBackgroundUrl } from '@/shared/creation/draft-images';
import { T } from '@/shared/i18n/translate';
import { PressableExt } from '@/ui/controls/PressableExt';
import { displayNickname } from '@/ui/display/displayNickname';
import { BackgroundImage } from '@/ui/media/BackgroundImage';
import { getSystemButtonsHeight, useBottomInset } from '@/ui/navigation/systemButtons';
import { useBackKey } from '@/ui/overlays/useBackKey';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { useChatAttachmentActions } from '../attachments/useChatAttachmentActions';
import { ChatInputBar } from '../input/ChatInputBar';
import { QuickRepliesRail } from '../input/QuickRepliesRail';
import { useInputBarMenuExpanded } from '../input/useInputBarMenuExpanded';
import { ChatHeader, LoadingChatHeader } from './ChatHeader';
import { useChatScreen } from './useChatScreen';

/** The label is vertical, with one word or character per line. */
const AI_LABEL = '内 容 由 AI 生 成'.replaceAll(' ', '\n');

type ChatConversationProps = { sessionId: string; toUserId: string };

export function ChatConversation({ sessionId, toUserId }: ChatConversationProps) {
  const chat = useChatScreen({ sessionId, toUserId });
  const { messages, setMessages, pollNow, currentUser, sessionInfo } = chat;
  const [actions] = useState(() => createChatActions({ sessionId, toUserId, pollNow }));
  const chatTranslation = useChatTranslation({ messages, setMessages });

  const [draftFill, setDraftFill] = useState<{ text: string; token: number } | null>(null);
  const [quickRepliesExpanded, setQuickRepliesExpanded] = useState(false);
  const [repliesHeight, setRepliesHeight] = useState(0);
  const plusMenu = useInputBarMenuExpanded({
    currentUserId: String(currentUser?.user_id ?? ''),
    otherUserId: toUserId,
  });
  const attachments = useChatAttachmentActions({
    setMenuExpanded: plusMenu.setExpanded,
    onSendLocation: actions.send,
  });
  const bottom = useBottomInset();

  const hasOpenMenu = quickRepliesExpanded || plusMenu.expanded;
  const closeMenus = () => {
    setQuickRepliesExpanded(false);
    plusMenu.setExpanded(false);
  };
  const isLoading = !sessionInfo || !chat.sessionReady || chat.isRestoring;
  useBackKey(useIsFocused() && hasOpenMenu && !isLoading, closeMenus);

  if (isLoading) {
    return (
      <View style={styles.page}>
        <LoadingChatHeader
          sessionId={sessionId}
          title={sessionInfo && chat.title}
          badges={sessionInfo?.toUser.nameBadges}
        />
        <View style={StyleSheet.absoluteFill}>
          <ConversationLoading session={chat} failureText="聊天没能打开，请稍后再试" />
        </View>
      </View>
    );
  }

  const { fromUser, toUser } = sessionInfo;
  const isAgentSession = toUser.is_agent === 1;
  const otherNickname = displayNickname(toUser.nickname);
  const backgroundUrl = resolveChatBackgroundUrl(toUser);
  return (
    <View style={styles.page}>
      <ChatHeader
        sessionId={sessionId}
        toUserId={toUserId}
        title={chat.title}
        badges={chat.realtimeStatus ? undefined : toUser.nameBadges}
        intimacyScore={chat.intimacyScore}
        relationship={chat.relationship}
        hasUpgrade={toUser.upgrade_available}
      />
      <MessageAnnouncer messages={messages} isFresh={chat.isFresh} speaker={otherNickname} />
      <View style={styles.messages}>
        {backgroundUrl !== '' && <BackgroundImage uri={backgroundUrl} />}
        {/* Keeps the newest messages visible above the suggestions. */}
        <View
          style={[styles.messages, quickRepliesExpanded && { marginBottom: repliesHeight + 8 }]}
        >
          <ChatMessageList
            messages={messages}
            setMessages={setMessages}
            showSkillExecute={chat.showSkillExecute}
            onLoadMoreHistory={chat.canLoadMoreHistory ? chat.handleLoadMoreHistory : undefined}
            isLoadingMoreHistory={chat.isLoadingMoreHistory}
            hasNoMoreHistory={chat.hasNoMoreHistory}
            selfAvatarUri={chat.selfAvatarUri}
            otherAvatarUri={chat.otherAvatarUri}
            selfNickname={fromUser.nickname ?? undefined}
            otherNickname={otherNickname}
            canDeleteAgentMessage={isAgentSession && currentUser?.is_agent !== 1}
            sessionId={sessionId}
            toUserId={toUserId}
            onResendMessage={actions.resend}
            chatTranslation={chatTranslation}
            onRecallReedit={({ text }) => setDraftFill({ text, token: Date.now() })}
            agentHasVoice={toUser.has_voice}
            transparentListBg={backgroundUrl !== ''}
          />
        </View>
        {isAgentSession && (
          <View accessible accessibilityLabel="内容由 AI 生成" style={styles.aiLabel}>
            <Text style={styles.aiText}>{AI_LABEL}</Text>
          </View>
        )}
        {hasOpenMenu && (
          <TrackReport name="关闭快捷操作菜单" event={TrackEventType.Click}>
            <PressableExt
              accessibilityLabel={T('关闭快捷操作菜单')}
              style={StyleSheet.absoluteFill}
              onPress={closeMenus}
            />
          </TrackReport>
        )}
        <QuickRepliesRail
          messages={messages}
          sessionId={sessionId}
          toUserId={toUserId}
          isAgentSession={isAgentSession}
          expanded={quickRepliesExpanded}
          onExpandedChange={setQuickRepliesExpanded}
          onHeightChange={setRepliesHeight}
          onSendQuickReply={actions.sendQuickReply}
          onSendIdleHeartbeat={actions.wake}
        />
      </View>
      <View
        style={[
          styles.input,
          { paddingBottom: getSystemButtonsHeight(bottom) || Math.min(bottom, 12) },
        ]}
      >
        <ChatInputBar
          sessionId={sessionId}
          messages={messages}
          onSend={actions.send}
          draftFill={draftFill}
          placeholder="输入消息"
          plusMenuExpanded={plusMenu.expanded}
          onTogglePlusMenuExpanded={plusMenu.setExpanded}
          attachments={attachments}
        />
      </View>
    </View>
  );
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.chatListBg },
  messages: { flex: 1 },
  aiLabel: {
    position: 'absolute',
    left: 0,
    top: 0,
    bottom: 0,
    width: 20,
    paddingLeft: 2, // small, because the avatars start 12 pixels from the edge
    justifyContent: 'center',
    opacity: 0.3,
    pointerEvents: 'none',
  },
  aiText: {
    width: 9,
    fontSize: 9,
    lineHeight: 10,
    textAlign: 'center',
    color: colors.chatTimeText,
  },
  input: {
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.outlineLight,
    backgroundColor: colors.chatInputBarBg,
  },
});
