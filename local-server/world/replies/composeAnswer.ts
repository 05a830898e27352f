import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { trimTextList } from '@/shared/util/text';
import type { CharacterVoice, SpeechTopic } from '../characters/types';
import type { Work } from '../works';
import { stickerFor } from './stickers';
import { takeTurns } from './takeTurns';

export type Speaker = Pick<Work, 'draft' | 'album' | 'region'> & { voice: CharacterVoice };

type Occasion = {
  topic: SpeechTopic;
  /** What the other one asked for. */
  wish?: ContentItemType;
  /** How many answers came before, on anything and on this topic. */
  answers: number;
  timesOnTopic: number;
};

/** What a character adds by itself, every other time. */
const ADDED_TO: Partial<Record<SpeechTopic, ContentItemType>> = {
  greeting: ContentItemType.Sticker,
  sad: ContentItemType.Transfer,
  joke: ContentItemType.Sticker,
  food: ContentItemType.Location,
  weather: ContentItemType.Image,
  goodnight: ContentItemType.Audio,
  pat: ContentItemType.Sticker,
  picture: ContentItemType.Image,
  praise: ContentItemType.Sticker,
  fond: ContentItemType.Audio,
};
const SAYING_EVERY = 3;

export function composeAnswer(speaker: Speaker, occasion: Occasion): ContentItem[] {
  const { topic, wish, answers, timesOnTopic } = occasion;
  const { sayings, lines } = speaker.voice;
  const line = writeLine(takeTurns(lines[topic], timesOnTopic));
  const saying = writeLine(takeTurns(sayings, Math.floor(answers / SAYING_EVERY)));
  const thing = wish ?? (timesOnTopic % 2 === 0 ? ADDED_TO[topic] : undefined);
  if (thing === ContentItemType.Audio) return say(speaker, line);
  if (thing) return [...(wish ? saying : line), ...bring(speaker, thing, occasion)];
  return answers % SAYING_EVERY === SAYING_EVERY - 1 ? [...line, ...saying] : line;
}

export function writeLine(line: string): ContentItem[] {
  return trimTextList(line.split('\n')).map((part) => {
    const narration = /^（([^（）]*)）$/.exec(part)?.[1];
    return narration === undefined
      ? { type: ContentItemType.Text, value: part }
      : { type: ContentItemType.Narrator, value: narration };
  });
}

/** The last words become a voice message, unless the character only writes. */
function say({ voice }: Speaker, contents: ContentItem[]): ContentItem[] {
  const spoken = contents.findLast((item) => item.type === ContentItemType.Text);
  if (!voice.pitch || !spoken) return contents;
  return contents.map((item) =>
    item === spoken ? { type: ContentItemType.Audio, value: String(spoken.value) } : item,
  );
}

function bring(
  { voice, draft, album = [], region }: Speaker,
  type: ContentItemType,
  { topic, answers }: Occasion,
): ContentItem[] {
  switch (type) {
    case ContentItemType.Image:
      return [{ type, value: takeTurns([...album, ...draft.userFields.intro_images], answers) }];
    case ContentItemType.Location:
      return [{ type, value: { place: voice.place, address: region?.join('') ?? '' } }];
    case ContentItemType.Transfer:
      return [{ type, value: voice.treat }];
    default:
      return [stickerFor(topic)];
  }
}
