import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { isBlankItem } from '../items/isBlankItem';
import { renderMediaItem } from '../items/renderMediaItem';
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

/** One content item, styled as part of a play script. */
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
  const media = renderMediaItem(item, message);
  return (
    media && (
      <SkitSpeakerShell speaker={speaker} onSpeakerPress={onSpeakerPress} isMedia>
        {media}
      </SkitSpeakerShell>
    )
  );
}
