import { memo } from 'react';
import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { trimText } from '@/shared/util/text';
import type { TypewriterPlayback } from '../types';
import { BubbleAudio } from './BubbleAudio';
import { BubbleImage } from './BubbleImage';
import { BubbleLocation } from './BubbleLocation';
import { BubbleSticker } from './BubbleSticker';
import { BubbleText } from './BubbleText';
import { BubbleTransfer } from './BubbleTransfer';
import { BubbleVideo } from './BubbleVideo';
import { ChatNarratorPart } from './ChatNarratorPart';
import { ChatUserCommandPart } from './ChatUserCommandPart';

export type AudioTranscript = { revealToken: number; collapsed: boolean };

type ChatContentItemProps = {
  item: ContentItem;
  is_self: boolean;
  message?: ChatMessage;
  content_index?: number;
  audioTranscript?: AudioTranscript;
  playback?: TypewriterPlayback;
  /** False when the counterpart has no voice: its voice items then read as text. */
  agent_has_voice?: boolean;
};

/** One content item inside a chat bubble. */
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
    case ContentItemType.Image:
      return <BubbleImage uri={item.value} />;
    case ContentItemType.Sticker:
      return <BubbleSticker sourceUrl={item.$sourceUrl} />;
    case ContentItemType.Video:
      return <BubbleVideo uri={item.value} />;
    case ContentItemType.Audio:
      if (agent_has_voice === false && !item.$audioUrl) {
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
    case ContentItemType.Transfer:
      return <BubbleTransfer value={item.value} transferTime={message?.content.datetime} />;
    case ContentItemType.Location:
      return <BubbleLocation value={item.value} />;
    default:
      return null;
  }
});
