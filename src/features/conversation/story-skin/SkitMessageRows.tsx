import { type ReactElement, type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useReduceMotion } from '@/platform/device/reduceMotion';
import { USER_HABIT_TYPEWRITER_TIMING } from '@/platform/user/habit/typewriterSpeeds';
import { useUserHabit } from '@/platform/user/habit/useUserHabit';
import type { ChatMessage } from '@/shared/chat/message-list';
import { ColorTone } from '@/shared/color-tone';
import { ScrollControlsOverlay } from '@/ui/list/ScrollControls';
import { BillingInsufficientHint } from '../billing/BillingInsufficientHint';
import { ChatList } from '../list/ChatList';
import { useInstantSectionReveal } from '../list/useInstantSectionReveal';
import { useMessageListAutoScroll } from '../list/useMessageListAutoScroll';
import { MessageMenuTrigger } from '../menu/MessageMenuTrigger';
import { MessageHistoryHeader } from '../notices/MessageHistoryHeader';
import { RecalledMessageView } from '../notices/RecalledMessageView';
import { SystemNoticeView } from '../notices/SystemNoticeView';
import type { ChatTranslationHandle, RecallReeditPayload } from '../types';
import { useMessageTypewriterPlayback } from '../typewriter/useMessageTypewriterPlayback';
import { buildSkitMessageRows, type SkitMessageRow } from './buildSkitMessageRows';
import { SKIT_COLORS } from './colors';
import { SKIT_BLOCK_GAP, SKIT_PAGE_GUTTER } from './layout';
import type { SkitSpeakerContext } from './resolveSkitSpeaker';
import { SkitMessageContentRow } from './SkitMessageContentRow';
import { resolveSkitSpeech, type SkitSpeechQueue } from './skitSpeech';

/** Objects and callbacks for the rows should be stable, because new ones re-render the rows. */
export type SkitMessageRowsProps = SkitSpeechQueue & {
  /** Oldest first. */
  messages: readonly ChatMessage[];
  sessionId: string;
  speakerContext: SkitSpeakerContext;
  contentBottomInset?: number;
  /** Set only while the story consists of its opening, which is then typed out in full. */
  firstMessageAt?: number | null;
  enableForegroundRestore?: boolean;
  onLoadMoreHistory?: () => void;
  isLoadingMoreHistory?: boolean;
  hasNoMoreHistory?: boolean;
  onRecallReedit?: (payload: RecallReeditPayload) => void;
  onListScrollBeginDrag?: () => void;
  onMessageAreaPress?: () => void;
  chatTranslation?: ChatTranslationHandle;
  /** Renders the generated images and videos below a finished reply. */
  renderSectionMedia?: (message: ChatMessage) => ReactElement;
};

export function SkitMessageRows({
  messages,
  sessionId,
  speakerContext,
  contentBottomInset = 12,
  firstMessageAt,
  enableForegroundRestore,
  onLoadMoreHistory,
  isLoadingMoreHistory = false,
  hasNoMoreHistory = false,
  onRecallReedit,
  onListScrollBeginDrag,
  onMessageAreaPress,
  chatTranslation,
  renderSectionMedia,
  ...speechQueue
}: SkitMessageRowsProps) {
  const timing = USER_HABIT_TYPEWRITER_TIMING[useUserHabit().typewriterSpeed];
  const typing = useMessageTypewriterPlayback({
    messages,
    sessionId,
    enabled: timing !== undefined,
    isLoadingMoreHistory,
    firstMessageAt,
    enableForegroundRestore,
    timing,
  });
  const rows = useStableRows(
    buildSkitMessageRows(messages, {
      isContentVisible: (message, index) =>
        typing.getContentPresentation(message, index).state !== 'hidden',
      isMessagePlaying: typing.isMessagePlaying,
      hasSectionMedia: renderSectionMedia !== undefined,
    }),
  );

  const isMotionReduced = useReduceMotion();
  const revealedId = useInstantSectionReveal({
    messages,
    enabled: timing === undefined || isMotionReduced,
  });
  const revealedRow = rows.find(({ message }) => message.content.messageId === revealedId);
  const scroll = useMessageListAutoScroll({
    messages,
    sectionStart: revealedRow
      ? { messageId: revealedRow.message.content.messageId, rowKey: revealedRow.key }
      : null,
  });

  const renderContent = (row: SkitMessageRow): ReactNode => {
    const { message } = row;
    switch (row.kind) {
      case 'notice':
        return (
          <MessageMenuTrigger target={{ message }}>
            <SystemNoticeView content={row.content} />
          </MessageMenuTrigger>
        );
      case 'billingInsufficient':
        return <BillingInsufficientHint content={message.content} tone={ColorTone.Dark} />;
      case 'recalled':
        return (
          <RecalledMessageView message={message} tone={ColorTone.Dark} onReedit={onRecallReedit} />
        );
      case 'sectionMedia':
        return renderSectionMedia?.(message);
      case 'content': {
        const { contentIndex, item } = row;
        const presentation = typing.getContentPresentation(message, contentIndex);
        const speech = resolveSkitSpeech({ message, contentIndex, item }, speechQueue);
        return (
          <SkitMessageContentRow
            message={message}
            contentIndex={contentIndex}
            item={item}
            speakerContext={speakerContext}
            playback={presentation.state === 'typing' ? presentation.playback : undefined}
            speechState={speech?.state}
            speechDurationSec={speech?.durationSec}
            onSpeechPress={speechQueue.onContentSpeechPress}
            chatTranslation={chatTranslation}
            onPress={onMessageAreaPress}
            onSkipTyping={typing.isMessagePlaying(message) ? typing.skipMessage : undefined}
          />
        );
      }
    }
  };

  return (
    <>
      <ChatList
        {...scroll.listProps}
        rows={rows}
        getRowKey={getRowKey}
        renderRow={(row) => (
          <View testID={`row-${row.key}`} style={styles.row}>
            {renderContent(row)}
          </View>
        )}
        header={
          <MessageHistoryHeader
            onLoadMoreHistory={onLoadMoreHistory}
            isLoadingMoreHistory={isLoadingMoreHistory}
            hasNoMoreHistory={hasNoMoreHistory}
            color={SKIT_COLORS.textMuted}
          />
        }
        onPullDown={hasNoMoreHistory ? undefined : onLoadMoreHistory}
        isRefreshing={isLoadingMoreHistory}
        onDrag={() => {
          scroll.listProps.onDrag();
          onListScrollBeginDrag?.();
        }}
        contentPadding={{ paddingTop: 4, paddingBottom: contentBottomInset }}
      />
      <ScrollControlsOverlay
        // At the list's end, the scroll-to-top button would cover the text being typed.
        controls={{ ...scroll, canScrollToTop: scroll.canScrollToTop && !scroll.isAtBottom }}
      />
    </>
  );
}

/**
 * Returns the previous array if no row has changed. Otherwise the list would process all rows again
 * each time the page re-renders.
 */
function useStableRows(rows: SkitMessageRow[]): SkitMessageRow[] {
  const stableRows = useRef(rows);
  const isSame =
    rows.length === stableRows.current.length &&
    rows.every(({ key, message }, index) => {
      const before = stableRows.current[index];
      return key === before?.key && message === before.message;
    });
  if (!isSame) stableRows.current = rows;
  return stableRows.current;
}

const getRowKey = ({ key }: SkitMessageRow) => key;

const styles = StyleSheet.create({
  row: { paddingTop: SKIT_BLOCK_GAP, paddingHorizontal: SKIT_PAGE_GUTTER },
});
