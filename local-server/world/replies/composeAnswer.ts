import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import type { LibrarySticker } from '../stickerLibrary';
import type { Work } from '../works';
import { isDanger, type SpeechTopic } from './commonLines';
import { chooseLine, isSerious, type Memory, partsOf, rememberLine } from './memory';
import { hasVoice, type Persona } from './persona';
import type { ParsedMessage } from './readMessage';
import { speak } from './speak';
import { findStickersFor, makeSticker, STICKERS, stickerFor } from './stickers';

export type Speaker = Pick<Work, 'draft' | 'album' | 'region' | 'voice'> & {
  persona: Persona;
  /** The stickers that the creator has chosen. Undefined for scripted characters. */
  stickers?: readonly LibrarySticker[];
};

/** Matches messages that mention a film, a game or an old memory. */
const TALE = /电影|[作打侠匪幻怖争]片|(?<![加急])剧(?![痛烈毒])|小说|游戏|小时候|年轻时/;

/** The kind of item that a character sends with its answer without being asked. */
const UNREQUESTED_TYPE_BY_TOPIC: Partial<Record<SpeechTopic, ContentItemType>> = {
  greeting: ContentItemType.Sticker,
  sad: ContentItemType.Transfer,
  joke: ContentItemType.Sticker,
  where: ContentItemType.Location,
  weather: ContentItemType.Image,
  goodnight: ContentItemType.Audio,
  pat: ContentItemType.Sticker,
  sticker: ContentItemType.Sticker,
  picture: ContentItemType.Image,
  praise: ContentItemType.Sticker,
  fond: ContentItemType.Audio,
};

export function composeAnswer(
  speaker: Speaker,
  before: Memory,
  message: ParsedMessage,
): { contents: ContentItem[]; memory: Memory } {
  const { topic, requestedType } = message;
  const isSpoken = requestedType === ContentItemType.Audio;
  // Users in danger get no gifts or images.
  const isEarnest = isDanger(topic) || isSerious({ ...before, turn: before.turn + 1 });
  const type =
    isSpoken || !isEarnest ? (requestedType ?? UNREQUESTED_TYPE_BY_TOPIC[topic]) : undefined;
  // Like a character's lines, these items aren't repeated for a while.
  const items = listItems(speaker, message, type);
  const serialized = chooseLine({ ...before, turn: before.turn + 1 }, [items.map(serialize)]);
  const isLacking = requestedType && !isSpoken && !isEarnest && serialized === undefined;
  const { lines, memory } = speak(
    speaker.persona,
    TALE.test(message.text) ? { ...before, taleTurn: before.turn + 1 } : before,
    isLacking ? { ...message, topic: 'lacking' } : message,
  );
  const [answer = [], ...added] = lines.map(writeLine);
  if (type === ContentItemType.Audio) {
    return { contents: [...speakLastText(speaker, answer), ...added.flat()], memory };
  }
  const chosen = items.filter((item) => serialize(item) === serialized);
  return {
    contents: [...answer, ...chosen, ...added.flat()],
    memory: serialized === undefined ? memory : rememberLine(memory, serialized),
  };
}

export function writeLine(line: string): ContentItem[] {
  return partsOf(line).map((part) => {
    const narration = /^（([^（）]*)）$/.exec(part)?.[1];
    return narration === undefined
      ? { type: ContentItemType.Text, value: part }
      : { type: ContentItemType.Narrator, value: narration };
  });
}

/** Turns the last spoken text into a voice message if the character has a voice. */
function speakLastText(speaker: Speaker, contents: ContentItem[]): ContentItem[] {
  const spoken = contents.findLast((item) => item.type === ContentItemType.Text);
  if (!hasVoice(speaker.draft, speaker.voice) || !spoken) return contents;
  return contents.map((item) =>
    item === spoken ? { type: ContentItemType.Audio, value: String(spoken.value) } : item,
  );
}

function listItems(
  { voice, draft, album = [], region, stickers }: Speaker,
  { topic, requestedType }: ParsedMessage,
  type: ContentItemType | undefined,
): ContentItem[] {
  switch (type) {
    case ContentItemType.Image: {
      const pictures = requestedType ? [...album, ...draft.userFields.intro_images] : album;
      return pictures.map((value) => ({ type, value }));
    }
    case ContentItemType.Location:
      return voice
        ? [{ type, value: { place: voice.place, address: region?.join('') ?? '' } }]
        : [];
    case ContentItemType.Transfer:
      return voice ? [{ type, value: voice.treat }] : [];
    case ContentItemType.Sticker:
      if (stickers) return findStickersFor(stickers, requestedType ? 'sticker' : topic);
      return requestedType ? STICKERS.map(makeSticker) : [stickerFor(topic)];
    default:
      return [];
  }
}

function serialize(item: ContentItem): string {
  return JSON.stringify(item);
}
