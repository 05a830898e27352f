import { useCallback, useEffect, useRef, useState } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { MessageAnnouncer } from '@/features/conversation/screen-reader/MessageAnnouncer';
import { SKIT_COLORS } from '@/features/conversation/story-skin/colors';
import { SkitMessageList } from '@/features/conversation/story-skin/SkitMessageList';
import { useChatTranslation } from '@/features/conversation/translation/useChatTranslation';
import type { RecallReeditPayload } from '@/features/conversation/types';
import { AgentCastSnapshotPanel } from '@/features/creation-kit/cast-snapshot/AgentCastSnapshotPanel';
import { useBlueprintLike } from '@/features/works/like/useBlueprintLike';
import { useUserHabit } from '@/platform/user/habit/useUserHabit';
import { SkitInputType } from '@/shared/chat/message-content';
import type { ChatSessionInfo } from '@/shared/chat/session-info';
import { AgentMode } from '@/shared/chat/sessions';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { resolveChatBackgroundUrl } from '@/shared/creation/draft-images';
import { trimTextList } from '@/shared/util/text';
import { PageShield } from '@/ui/overlays/PageShield';
import { findLatestStoryChoices } from '../composer/findLatestStoryChoices';
import { useSkitInspirationAutoExpand } from '../composer/useSkitInspirationAutoExpand';
import { SkitSettingsDrawer } from '../drawer/SkitSettingsDrawer';
import { useSkitSectionMedia } from '../section-media/useSkitSectionMedia';
import { requestToggleSkitSpeechAutoplay } from '../speech/requestToggleSkitSpeechAutoplay';
import { useSkitSpeechPlayback } from '../speech/useSkitSpeechPlayback';
import { useSkitPlayTour } from '../tour/useSkitPlayTour';
import { useSkitActions } from '../turns/useSkitActions';
import { SkitBackground } from './SkitBackground';
import { SkitControls } from './SkitControls';
import { SkitHeader } from './SkitHeader';
import { useIncomingMessageHaptic } from './useIncomingMessageHaptic';
import { useSkitCast } from './useSkitCast';
import type { useSkitSession } from './useSkitSession';

type SkitStageProps = {
  session: ReturnType<typeof useSkitSession>;
  sessionInfo: ChatSessionInfo;
  toUserId: string;
};

/** The story with its controls and its settings. */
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
  const story = useSkitActions({ sessionId, toUserId, messages });

  const { composerMode, autoExpandInspiration } = useUserHabit();
  const choices = findLatestStoryChoices(messages);
  // An author's opening can contain empty choices.
  const options = trimTextList(
    composerMode === SkitInputType.Dialogue
      ? choices?.dialogue_choices
      : choices?.direction_choices,
  );
  const inspiration = useSkitInspirationAutoExpand({
    messages,
    optionCount: options.length,
    enabled: autoExpandInspiration,
    isRestoring: !isFresh,
    sending: story.sending,
  });
  // Stable, because a new function would re-render all rows.
  const closeInspiration = useCallback(inspiration.closeInspiration, []);
  const onStoryTouch = inspiration.showInspiration ? closeInspiration : undefined;
  const [isSwipedAway, setIsSwipedAway] = useState(false);
  useEffect(() => {
    if (inspiration.showInspiration) setIsSwipedAway(false);
  }, [inspiration.showInspiration]);
  const [draftFill, setDraftFill] = useState<(RecallReeditPayload & { token: number }) | null>(
    null,
  );

  const [isDrawerOpen, setIsDrawerOpen] = useState(false);
  const settingsRef = useRef<HostInstance>(null);
  const contentScaleRef = useRef<HostInstance>(null);
  const speechAutoplayRef = useRef<HostInstance>(null);
  const composerModeRef = useRef<HostInstance>(null);
  const minichatRef = useRef<HostInstance>(null);
  useSkitPlayTour({
    enabled: !UNSUPPORT_FEATURES.SKIT_PLAY_HEADER_ACTIONS,
    settingsRef,
    contentScaleRef,
    speechAutoplayRef,
    composerModeRef,
    minichatRef,
    includeMinichatStep: toUser.agent_mode === AgentMode.Character,
    onOpenSettings: () => setIsDrawerOpen(true),
    onCloseSettings: () => setIsDrawerOpen(false),
  });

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
        settingsTourRef={settingsRef}
        speechAutoplayTourRef={speechAutoplayRef}
      />
      <MessageAnnouncer messages={messages} isFresh={isFresh} />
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
        onRecallReedit={(recalled) => setDraftFill({ ...recalled, token: Date.now() })}
        onListScrollBeginDrag={() => {
          setIsSwipedAway(true);
          closeInspiration();
        }}
        onMessageAreaPress={onStoryTouch}
        onResendMessage={story.resendMessage}
        chatTranslation={chatTranslation}
        {...sectionMedia}
      />
      <SkitControls
        sessionInfo={sessionInfo}
        toUserId={toUserId}
        story={story}
        inspiration={inspiration}
        options={options}
        optionsMessageId={choices?.messageId}
        draftFill={draftFill}
        composerModeTourRef={composerModeRef}
        minichatTourRef={minichatRef}
      />
      {/* The story and its buttons move when the choices close. After a swipe that closes them, the
          shield would stop the next swipe. */}
      {!inspiration.showInspiration && !isSwipedAway && <PageShield />}
      <SkitSettingsDrawer
        visible={isDrawerOpen}
        onClose={() => setIsDrawerOpen(false)}
        sessionInfo={sessionInfo}
        onSessionRefresh={refresh}
        contentScaleTourRef={contentScaleRef}
        onToggleSpeechAutoplay={toggleAutoplay}
      />
      <AgentCastSnapshotPanel snapshot={openedCast} onClose={closeCast} />
    </View>
  );
}

/**
 * Returns the time of the story's opening, or null if there are later messages. The opening is
 * typed out in full only while it is the only message.
 */
function readOpeningTime({ first_message_at, last_message_at }: ChatSessionInfo) {
  return first_message_at === last_message_at ? first_message_at : null;
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: SKIT_COLORS.pageFallback },
});
