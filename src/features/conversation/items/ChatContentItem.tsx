import { memo } from 'react';
import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { trimText } from '@/shared/util/text';
import type { TypewriterPlayback } from '../types';
import { isAudioBubble } from './audio/audioBubbleLook';
import { BubbleAudio } from './BubbleAudio';
import { BubbleText } from './BubbleText';
import { ChatNarratorPart } from './ChatNarratorPart';
import { ChatUserCommandPart } from './ChatUserCommandPart';
import { renderMediaItem } from './renderMediaItem';

export type AudioTranscript = { revealToken: number; collapsed: boolean };

type ChatContentItemProps = {
  item: ContentItem;
  is_self: boolean;
  message?: ChatMessage;
  content_index?: number;
  audioTranscript?: AudioTranscript;
  playback?: TypewriterPlayback;
  /** False if the counterpart has no voice. */
  agent_has_voice?: boolean;
};

export const ChatContentItem = memo(function ChatContentItem({
  item,
  is_self,
  message,
  content_index = 0,
  audioTranscript,
  playback,
  agent_has_voice,
}: ChatContentItemProps) {
  switch (item.type) {
    case ContentItemType.Text:
      return <BubbleText value={trimText(item.value)} playback={playback} />;
    case ContentItemType.UserCommand: {
      const command = trimText(item.value);
      return command ? <ChatUserCommandPart text={command} /> : null;
    }
    case ContentItemType.Narrator:
      return <ChatNarratorPart text={trimText(item.value)} playback={playback} />;
    case ContentItemType.Audio:
      if (!isAudioBubble(item, agent_has_voice)) {
        return <BubbleText value={trimText(item.value)} playback={playback} />;
      }
      return (
        <BubbleAudio
          value={item.value}
          sourceUrl={item.$audioUrl}
          durationMs={item.$audioDurationMs}
          messageIdFromDb={trimText(message?.messageIdFromDb) || undefined}
          contentIndex={content_index}
          isSelf={is_self}
          transcriptRevealToken={audioTranscript?.revealToken}
          transcriptCollapsed={audioTranscript?.collapsed}
        />
      );
    default:
      return renderMediaItem(item, message);
  }
});
