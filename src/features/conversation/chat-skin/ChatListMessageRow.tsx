import { memo } from 'react';
import { trackReport } from '@/platform/analytics/track';
import { TrackEventType } from '@/shared/analytics/events';
import { getContentItems, isRecalledMessage } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { isAudioBubble } from '../items/audio/audioBubbleLook';
import { MessageMenuTrigger } from '../menu/MessageMenuTrigger';
import { RecalledMessageView } from '../notices/RecalledMessageView';
import { useMessageTranslationRow } from '../translation/useMessageTranslationRow';
import type {
  BubblePart,
  ChatTranslationHandle,
  RecallReeditPayload,
  TypewriterPlayback,
} from '../types';
import { ChatBubble } from './ChatBubble';
import { useAudioTranscriptMenu } from './useAudioTranscriptMenu';

type ChatListMessageRowProps = {
  message: ChatMessage;
  /** Index of the row's content item, if the row shows one. */
  contentIndex?: number;
  senderAvatarUri?: string | null;
  senderNickname?: string;
  toUserId: string;
  chatTranslation?: ChatTranslationHandle;
  playback?: TypewriterPlayback;
  /** Present only while the message is being typed out. */
  onSkipTyping?: (message: ChatMessage) => void;
  onRecallReedit?: (payload: RecallReeditPayload) => void;
  agentHasVoice?: boolean;
};

export const ChatListMessageRow = memo(function ChatListMessageRow({
  message,
  contentIndex,
  chatTranslation,
  onSkipTyping,
  onRecallReedit,
  ...bubble
}: ChatListMessageRowProps) {
  const { content } = message;
  const item = contentIndex === undefined ? undefined : getContentItems(content)[contentIndex];
  const bubblePart: BubblePart | undefined =
    contentIndex === undefined ? undefined : { kind: 'content', index: contentIndex };
  const transcript = useAudioTranscriptMenu(
    item !== undefined && isAudioBubble(item, bubble.agentHasVoice),
  );
  const translation = useMessageTranslationRow({
    message,
    bubblePart,
    chatTranslation,
    hideDisplay: onSkipTyping !== undefined,
  });

  if (isRecalledMessage(content)) {
    return <RecalledMessageView message={message} onReedit={onRecallReedit} />;
  }
  const skipTyping = () => {
    trackReport({ event: TrackEventType.Click, name: '跳过消息打字效果' });
    onSkipTyping?.(message);
  };
  return (
    <MessageMenuTrigger
      target={{
        message,
        bubblePart,
        rowActions: { ...transcript.rowActions, ...translation.rowActions },
      }}
      onPress={onSkipTyping && skipTyping}
    >
      <ChatBubble
        message={message}
        contentIndex={contentIndex}
        audioTranscript={transcript.audioTranscript}
        translation={translation.display}
        {...bubble}
      />
    </MessageMenuTrigger>
  );
});
