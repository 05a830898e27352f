import type { ComponentProps, RefObject } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import { SKIT_PAGE_GUTTER } from '@/features/conversation/story-skin/layout';
import { useUserHabit } from '@/platform/user/habit/useUserHabit';
import { SkitInputType } from '@/shared/chat/message-content';
import type { ChatSessionInfo } from '@/shared/chat/session-info';
import { AgentMode } from '@/shared/chat/sessions';
import { getSystemButtonsHeight, useBottomInset } from '@/ui/navigation/systemButtons';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { getSkitComposerModeConfig } from '../composer/composerModes';
import { SkitActionBar } from '../composer/SkitActionBar';
import { SkitInputBar } from '../composer/SkitInputBar';
import { SkitInspirationPanel } from '../composer/SkitInspirationPanel';
import { SkitQuickAppBar } from '../composer/SkitQuickAppBar';
import type { useSkitInspirationAutoExpand } from '../composer/useSkitInspirationAutoExpand';
import type { useSkitActions } from '../turns/useSkitActions';

type TourRef = RefObject<HostInstance | null>;

type SkitControlsProps = {
  sessionInfo: ChatSessionInfo;
  toUserId: string;
  story: ReturnType<typeof useSkitActions>;
  inspiration: ReturnType<typeof useSkitInspirationAutoExpand>;
  /** The choices that the story suggests for the composer's mode. */
  options: readonly string[];
  /** The id of the message that suggests these choices. */
  optionsMessageId?: string;
  draftFill: ComponentProps<typeof SkitInputBar>['draftFill'];
  composerModeTourRef: TourRef;
  minichatTourRef: TourRef;
};

/** The player's controls below the story. */
export function SkitControls({
  sessionInfo: { sessionId, toUser, boundMinichatUnreadCount = 0 },
  toUserId,
  story,
  inspiration: { showInspiration, toggleInspiration, closeInspiration },
  options,
  optionsMessageId,
  draftFill,
  composerModeTourRef,
  minichatTourRef,
}: SkitControlsProps) {
  const { composerMode, setComposerMode } = useUserHabit();
  const bottom = useBottomInset();
  const isDirection = composerMode === SkitInputType.Direction;
  // Keeps the input a little above the system's navigation buttons.
  const extraPadding = getSystemButtonsHeight(bottom) > 0 ? 8 : 0;
  const sendTurn = isDirection ? story.sendDirection : story.sendDialogue;
  return (
    <>
      <View style={styles.actions}>
        <SkitActionBar
          activeId={showInspiration ? 'inspire' : undefined}
          inspireBorderColor={
            isDirection ? getSkitComposerModeConfig(composerMode).accentBorder : undefined
          }
          sending={story.sending}
          onContinue={story.continueStory}
          onRetell={story.retellStory}
          onInspire={toggleInspiration}
        />
        <SkitQuickAppBar
          skitUserId={toUserId}
          characterUserId={toUser.agent_mode === AgentMode.Character ? toUser.user_id : undefined}
          bindMinichatUnread={boundMinichatUnreadCount}
          minichatTourRef={minichatTourRef}
        />
      </View>
      {/* Stays mounted, so that generated choices are still there when the panel opens again. */}
      <View style={showInspiration ? styles.inspiration : styles.hidden}>
        <SkitInspirationPanel
          key={optionsMessageId} // generated choices don't apply to later messages
          sessionId={sessionId}
          toUserId={toUserId}
          composerMode={composerMode}
          options={options}
          sending={story.sending}
          onSelectOption={(text) => {
            closeInspiration();
            void sendTurn(text);
          }}
        />
        {/* The panel opens where the tapped button was, so a double tap could send a choice. */}
        {showInspiration && <DoubleTapShield />}
      </View>
      <View style={styles.gutter}>
        <SkitInputBar
          sessionId={sessionId}
          paddingBottom={bottom + extraPadding}
          composerMode={composerMode}
          onComposerModeChange={setComposerMode}
          onSend={sendTurn}
          sending={story.sending}
          composerModeTourRef={composerModeTourRef}
          draftFill={draftFill}
        />
      </View>
    </>
  );
}

const gutter = { paddingHorizontal: SKIT_PAGE_GUTTER };

const styles = StyleSheet.create({
  gutter,
  actions: { ...gutter, paddingTop: 6 },
  // If space is short, the choices and the story shrink, and the input stays visible.
  inspiration: { ...gutter, flexShrink: 1, paddingTop: 4, paddingBottom: 10 },
  hidden: { display: 'none' },
});
