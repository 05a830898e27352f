import { memo } from 'react';
import { StyleSheet, Text } from 'react-native';
import { trackReport } from '@/platform/analytics/track';
import { TrackEventType } from '@/shared/analytics/events';
import type { ContentItem } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { MessageMenuTrigger } from '../menu/MessageMenuTrigger';
import { isFailedSend } from '../sync/isFailedSend';
import { useMessageTranslationRow } from '../translation/useMessageTranslationRow';
import type { BubblePart, ChatTranslationHandle, TypewriterPlayback } from '../types';
import { SKIT_COLORS } from './colors';
import type { SkitSpeakerContext } from './resolveSkitSpeaker';
import { SkitContentItem } from './SkitContentItem';
import type { SkitContentSpeech, SkitSpeechTarget } from './skitSpeech';

type SkitMessageContentRowProps = {
  message: ChatMessage;
  contentIndex: number;
  item: ContentItem;
  speakerContext: SkitSpeakerContext;
  playback?: TypewriterPlayback;
  /** Absent if the item can't be read aloud. */
  speechState?: SkitContentSpeech['state'];
  speechDurationSec?: number;
  onSpeechPress?: (target: SkitSpeechTarget) => void;
  chatTranslation?: ChatTranslationHandle;
  onPress?: () => void;
  /** Present only while the message is being typed out. */
  onSkipTyping?: (message: ChatMessage) => void;
};

export const SkitMessageContentRow = memo(function SkitMessageContentRow({
  message,
  contentIndex,
  item,
  speakerContext,
  playback,
  speechState,
  speechDurationSec,
  onSpeechPress,
  chatTranslation,
  onPress,
  onSkipTyping,
}: SkitMessageContentRowProps) {
  const bubblePart: BubblePart = { kind: 'content', index: contentIndex };
  const translation = useMessageTranslationRow({
    message,
    bubblePart,
    chatTranslation,
    hideDisplay: onSkipTyping !== undefined,
  });
  const handlePress = () => {
    onPress?.();
    if (!onSkipTyping) return;
    trackReport({ event: TrackEventType.Click, name: '跳过消息打字效果' });
    onSkipTyping(message);
  };
  const speech = speechState && {
    state: speechState,
    durationSec: speechDurationSec,
    onPress: () => onSpeechPress?.({ message, contentIndex, item }),
  };
  return (
    <MessageMenuTrigger
      target={{ message, bubblePart, rowActions: translation.rowActions }}
      onPress={onPress || onSkipTyping ? handlePress : undefined}
    >
      <SkitContentItem
        item={item}
        message={message}
        speakerContext={speakerContext}
        playback={playback}
        speech={speech}
        translation={translation.display}
      />
      {isFailedSend(message) && <Text style={styles.unsent}>没有发出去，长按可以重新发送</Text>}
    </MessageMenuTrigger>
  );
});

const styles = StyleSheet.create({
  unsent: {
    alignSelf: 'flex-end',
    marginTop: 4,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 8,
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 18,
    color: SKIT_COLORS.textPrimary,
    backgroundColor: SKIT_COLORS.inputBarBg,
  },
});
