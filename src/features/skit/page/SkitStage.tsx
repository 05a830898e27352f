import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SKIT_COLORS } from '@/features/conversation/story-skin/colors';
import { SKIT_PAGE_GUTTER } from '@/features/conversation/story-skin/layout';
import { SkitMessageList } from '@/features/conversation/story-skin/SkitMessageList';
import { useChatTranslation } from '@/features/conversation/translation/useChatTranslation';
import { AgentCastSnapshotPanel } from '@/features/creation-kit/cast-snapshot/AgentCastSnapshotPanel';
import { useBlueprintLike } from '@/features/works/like/useBlueprintLike';
import type { ChatSessionInfo } from '@/shared/chat/session-info';
import { AgentMode } from '@/shared/chat/sessions';
import { resolveChatBackgroundUrl } from '@/shared/creation/draft-images';
import { SkitSettingsDrawer } from '../drawer/SkitSettingsDrawer';
import { SkitActionBar } from '../header/SkitActionBar';
import { SkitHeader } from '../header/SkitHeader';
import { SkitQuickAppBar } from '../header/SkitQuickAppBar';
import { useIncomingMessageHaptic } from '../header/useIncomingMessageHaptic';
import { useSkitSectionMedia } from '../section-media/useSkitSectionMedia';
import { requestToggleSkitSpeechAutoplay } from '../speech/requestToggleSkitSpeechAutoplay';
import { useSkitSpeechPlayback } from '../speech/useSkitSpeechPlayback';
import { useSkitActions } from '../turns/useSkitActions';
import { SkitBackground } from './SkitBackground';
import { useSkitCast } from './useSkitCast';
import type { useSkitSession } from './useSkitSession';

type SkitStageProps = {
  session: ReturnType<typeof useSkitSession>;
  sessionInfo: ChatSessionInfo;
  toUserId: string;
};

/** A story with all that its player can do in it. */
export function SkitStage({ session, sessionInfo, toUserId }: SkitStageProps) {
  const { messages, setMessages, isFresh, refresh } = session;
  const { sessionId, toUser } = sessionInfo;
  const { top } = useSafeAreaInsets();

  const workId = toUser.fork_user_id || toUser.user_id;
  const like = useBlueprintLike({
    userId: workId,
    initialState: toUser,
    onToggled: () => void refresh(),
  });
  const { speakerContext, openedCast, closeCast } = useSkitCast(toUser);
  const chatTranslation = useChatTranslation({ messages, setMessages });
  const speech = useSkitSpeechPlayback({
    messages,
    sessionId,
    manifest: toUser.skit_manifest,
    isLoadingMoreHistory: session.isLoadingMoreHistory,
    isRestoring: !isFresh,
  });
  useIncomingMessageHaptic({ messages, enabled: isFresh });
  const sectionMedia = useSkitSectionMedia({
    sessionId,
    messages,
    characterRefer: { avatar_url: toUser.avatar_url, standing_url: toUser.intro_images?.[0] },
  });
  const story = useSkitActions({ sessionId, toUserId, messages, setMessages });
  const [isDrawerOpen, setIsDrawerOpen] = useState(false);

  const toggleAutoplay = () =>
    requestToggleSkitSpeechAutoplay({
      autoplayEnabled: speech.autoplayEnabled,
      onToggle: speech.toggleAutoplay,
    });
  return (
    <View style={styles.page}>
      <SkitBackground
        background_url={resolveChatBackgroundUrl(toUser, { fallbackToIntro: true })}
      />
      <SkitHeader
        workId={workId}
        nickname={session.title}
        avatarUrl={session.otherAvatarUri}
        popularity={toUser.popularity}
        topInset={top}
        like={like}
        hasUpgrade={toUser.upgrade_available}
        autoplayEnabled={speech.autoplayEnabled}
        onToggleAutoplay={toggleAutoplay}
        onOpenSettings={() => setIsDrawerOpen(true)}
      />
      <SkitMessageList
        messages={messages}
        setMessages={setMessages}
        sessionId={sessionId}
        speakerContext={speakerContext}
        contentBottomInset={16}
        firstMessageAt={readOpeningTime(sessionInfo)}
        enableForegroundRestore={!story.hasPendingAction}
        onLoadMoreHistory={session.canLoadMoreHistory ? session.handleLoadMoreHistory : undefined}
        isLoadingMoreHistory={session.isLoadingMoreHistory}
        hasNoMoreHistory={session.hasNoMoreHistory}
        isContentSpeechEnabled={speech.isContentSpeechEnabled}
        activeSpeechJobId={speech.activeJobId}
        activeSpeechPhase={speech.activePhase}
        speechDurationByJobId={speech.durationByJobId}
        onContentSpeechPress={speech.playContent}
        onResendMessage={story.resendMessage}
        chatTranslation={chatTranslation}
        {...sectionMedia}
      />
      <View style={styles.bottom}>
        <SkitActionBar
          sending={story.sending}
          onContinue={story.continueStory}
          onRetell={story.retellStory}
          onInspire={() => {}}
        />
        <SkitQuickAppBar
          skitUserId={toUserId}
          characterUserId={toUser.agent_mode === AgentMode.Character ? toUser.user_id : undefined}
          bindMinichatUnread={sessionInfo.boundMinichatUnreadCount ?? 0}
        />
      </View>
      <SkitSettingsDrawer
        visible={isDrawerOpen}
        onClose={() => setIsDrawerOpen(false)}
        sessionInfo={sessionInfo}
        onSessionRefresh={refresh}
        onToggleSpeechAutoplay={toggleAutoplay}
      />
      <AgentCastSnapshotPanel snapshot={openedCast} onClose={closeCast} />
    </View>
  );
}

/** Only a story that has nothing but its opening types that as a whole. */
function readOpeningTime({ first_message_at, last_message_at }: ChatSessionInfo): number | null {
  return first_message_at === last_message_at ? first_message_at : null;
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: SKIT_COLORS.pageFallback },
  bottom: { paddingTop: 6, paddingHorizontal: SKIT_PAGE_GUTTER },
});
