import type { ReactNode } from 'react';
import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { trimText } from '@/shared/util/text';
import { BubbleImage } from '../items/BubbleImage';
import { BubbleLocation } from '../items/BubbleLocation';
import { BubbleSticker } from '../items/BubbleSticker';
import { BubbleTransfer } from '../items/BubbleTransfer';
import { BubbleVideo } from '../items/BubbleVideo';
import { resolveSkitSpeaker, type SkitSpeakerContext } from './resolveSkitSpeaker';
import { SkitNarrativeRow } from './SkitNarrativeRow';
import { SkitSpeakerShell } from './SkitSpeakerShell';
import { SkitTextBubble } from './SkitTextBubble';

type SkitContentItemProps = { item: ContentItem; speakerContext: SkitSpeakerContext };

/** One content item as a block of a play script. */
export function SkitContentItem({ item, speakerContext }: SkitContentItemProps) {
  if (typeof item.value === 'string' && !trimText(item.value)) return null;
  if (item.type === ContentItemType.Narrator) {
    return <SkitNarrativeRow text={item.value.trim()} />;
  }
  if (item.type === ContentItemType.UserCommand) {
    return <SkitTextBubble text={item.value.trim()} isPlayerInput isCommand />;
  }
  const speaker = resolveSkitSpeaker(item, speakerContext);
  const line = renderLine(item, speaker.isPlayerInput);
  return line && <SkitSpeakerShell speaker={speaker}>{line}</SkitSpeakerShell>;
}

function renderLine(item: ContentItem, isPlayerInput: boolean): ReactNode {
  switch (item.type) {
    case ContentItemType.Text:
    case ContentItemType.Audio:
      return <SkitTextBubble text={item.value.trim()} isPlayerInput={isPlayerInput} />;
    case ContentItemType.Image:
      return <BubbleImage uri={item.value} />;
    case ContentItemType.Sticker:
      return <BubbleSticker sourceUrl={item.$sourceUrl} />;
    case ContentItemType.Video:
      return <BubbleVideo uri={item.value} />;
    case ContentItemType.Transfer:
      return <BubbleTransfer value={item.value} />;
    case ContentItemType.Location:
      return <BubbleLocation value={item.value} />;
    default:
      return null;
  }
}
