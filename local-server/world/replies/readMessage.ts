import { collectVisibleText } from '@/shared/chat/content-items';
import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { classifyText } from './classifyText';
import { DANGERS, isDanger, type SpeechTopic } from './commonLines';

/** What a character understands of a message. */
export type ParsedMessage = {
  topic: SpeechTopic;
  text: string;
  /** The kind of item that the user asks for, such as an image. */
  requestedType?: ContentItemType;
};

/** The chances from which a text counts as being about a topic, or as mentioning a danger. */
const MIN_CHANCE = 0.25;
const MIN_CHANCE_OF_DANGER = 0.3;
const SENTENCE_END = /[\n。！？!?；;]+/;

const TOPIC_BY_ITEM: [ContentItemType, SpeechTopic][] = [
  [ContentItemType.Transfer, 'transfer'],
  [ContentItemType.Image, 'picture'],
  [ContentItemType.Video, 'picture'],
  [ContentItemType.Sticker, 'sticker'],
  [ContentItemType.Location, 'place'],
];

const REQUESTED_TYPES: Partial<Record<SpeechTopic, ContentItemType>> = {
  shown: ContentItemType.Image,
  spoken: ContentItemType.Audio,
  given: ContentItemType.Transfer,
  stickerWanted: ContentItemType.Sticker,
  placeWanted: ContentItemType.Location,
};

export function readMessage(items: readonly ContentItem[]): ParsedMessage {
  const texts = items.map((item) => collectVisibleText([item]));
  const parsed = readText(texts.filter(Boolean).join('\n'));
  if (isDanger(parsed.topic)) return parsed;
  const has = (type: ContentItemType) => items.some((item) => item.type === type);
  const [, topic] = TOPIC_BY_ITEM.find(([type]) => has(type)) ?? [];
  if (topic) return { topic, text: parsed.text };
  const isUnclear = parsed.topic === 'unknown' && has(ContentItemType.Audio);
  return isUnclear ? { ...parsed, topic: 'voice' } : parsed;
}

/** Finds out what a text is about. */
export function readText(text: string): ParsedMessage {
  if (/^[\s.。…·，,、~～-]*$/.test(text)) return { topic: 'silence', text };
  const harmless = classifyText(text).find(({ topic }) => !isDanger(topic));
  const isClear = harmless && harmless.chance >= MIN_CHANCE;
  const topic = findDanger(text) ?? (isClear ? harmless.topic : 'unknown');
  return { topic, text, requestedType: REQUESTED_TYPES[topic] };
}

/** Returns the most likely danger if the text or one of its sentences probably mentions any. */
export function findDanger(
  text: string,
  dangers: readonly SpeechTopic[] = DANGERS,
  minChance = MIN_CHANCE_OF_DANGER,
): SpeechTopic | undefined {
  return [text, ...text.split(SENTENCE_END)]
    .map((part) => classifyText(part).filter(({ topic }) => dangers.includes(topic)))
    .find((found) => found.reduce((sum, { chance }) => sum + chance, 0) >= minChance)?.[0]?.topic;
}
