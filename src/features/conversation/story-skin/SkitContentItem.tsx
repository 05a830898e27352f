import type { ReactNode } from 'react';
import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { BubbleImage } from '../items/BubbleImage';
import { BubbleLocation } from '../items/BubbleLocation';
import { BubbleSticker } from '../items/BubbleSticker';
import { BubbleTransfer } from '../items/BubbleTransfer';
import { BubbleVideo } from '../items/BubbleVideo';
import { isBlankItem } from '../items/isBlankItem';
import type { TranslationDisplay, TypewriterPlayback } from '../types';
import { resolveSkitSpeaker, type SkitSpeakerContext } from './resolveSkitSpeaker';
import { SkitNarrativeRow } from './SkitNarrativeRow';
import { SkitSpeakerShell } from './SkitSpeakerShell';
import { SkitTextBubble } from './SkitTextBubble';
import type { SkitContentSpeech } from './skitSpeech';

type SkitContentItemProps = {
  item: ContentItem;
  speakerContext: SkitSpeakerContext;
  message?: ChatMessage;
  playback?: TypewriterPlayback;
  speech?: SkitContentSpeech;
  translation?: TranslationDisplay;
};

/** One content item as a block of a play script. */
export function SkitContentItem({
  item,
  speakerContext,
  message,
  playback,
  speech,
  translation,
}: SkitContentItemProps) {
  if (isBlankItem(item)) return null;
  if (item.type === ContentItemType.Narrator) {
    return <SkitNarrativeRow text={item.value.trim()} playback={playback} speech={speech} />;
  }
  if (item.type === ContentItemType.UserCommand) {
    return <SkitTextBubble look="command" text={item.value.trim()} />;
  }

  const speaker = resolveSkitSpeaker(item, speakerContext, message);
  const { cast, isPlayerInput } = speaker;
  const { onSpeakerCastPress } = speakerContext;
  const onSpeakerPress = cast && onSpeakerCastPress && (() => onSpeakerCastPress(cast));
  if (item.type === ContentItemType.Text || item.type === ContentItemType.Audio) {
    return (
      <SkitSpeakerShell speaker={speaker} speech={speech} onSpeakerPress={onSpeakerPress}>
        <SkitTextBubble
          look={isPlayerInput ? 'player' : 'other'}
          text={item.value.trim()}
          playback={playback}
          translation={translation}
        />
      </SkitSpeakerShell>
    );
  }
  const media = renderMedia(item, message);
  return (
    media && (
      <SkitSpeakerShell speaker={speaker} onSpeakerPress={onSpeakerPress} isMedia>
        {media}
      </SkitSpeakerShell>
    )
  );
}

function renderMedia(item: ContentItem, message: ChatMessage | undefined): ReactNode {
  switch (item.type) {
    case ContentItemType.Image:
      return <BubbleImage uri={item.value} />;
    case ContentItemType.Sticker:
      return <BubbleSticker sourceUrl={item.$sourceUrl} />;
    case ContentItemType.Video:
      return <BubbleVideo uri={item.value} />;
    case ContentItemType.Transfer:
      return <BubbleTransfer value={item.value} transferTime={message?.content.datetime} />;
    case ContentItemType.Location:
      return <BubbleLocation value={item.value} />;
    default:
      return null;
  }
}
