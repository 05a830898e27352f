import { collectVisibleText } from '@/shared/chat/content-items';
import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { classifyText, type Place } from './classifyText';
import { isDanger, type SpeechTopic } from './commonLines';
import type { Chance } from './learnTopics';

/** What a character understands of a message. */
export type ParsedMessage = {
  topic: SpeechTopic;
  text: string;
  /** True if the topic is a danger that may have been read into a harmless text. */
  isDoubtful?: boolean;
  /** The kind of item that the user asks for, such as an image. */
  requestedType?: ContentItemType;
};

/** The chance from which a text counts as being about a topic. */
const MIN_CHANCE = 0.25;
/** The chances from which a text counts as hinting at a danger, or as mentioning it. */
const MIN_CHANCE_OF_HINT = 0.25;
const MIN_CHANCE_OF_DANGER = 0.5;
export const MIN_CHANCE_OF_CERTAIN_DANGER = 0.9;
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

export function readMessage(items: readonly ContentItem[], listener?: string): ParsedMessage {
  const texts = items.map((item) => collectVisibleText([item]));
  const text = texts.filter(Boolean).join('\n');
  const original = readText(text);
  if (isDanger(original.topic) && !original.isDoubtful) return original;
  const parsed = { ...readText(replaceName(text, listener)), text };
  if (isDanger(parsed.topic)) return parsed;
  const has = (type: ContentItemType) => items.some((item) => item.type === type);
  const [, topic] = TOPIC_BY_ITEM.find(([type]) => has(type)) ?? [];
  if (topic) return { topic, text: parsed.text };
  const isUnclear = parsed.topic === 'unknown' && has(ContentItemType.Audio);
  return isUnclear ? { ...parsed, topic: 'voice' } : parsed;
}

/** Puts "你" for the listener's name, because names that occur in no example mislead the model. */
function replaceName(text: string, listener = ''): string {
  // A name of one character can be part of a word.
  if (listener.length < 2) return text;
  return text.replaceAll(listener, '你').replace(/你[\s，,]*(?=[你您])/g, '');
}

/** Finds out what a text is about. */
export function readText(text: string): ParsedMessage {
  if (/^[\s.。…·，,、~～-]*$/.test(text)) return { topic: 'silence', text };
  const danger = findDanger(text, 'chat');
  if (danger.chance >= MIN_CHANCE_OF_DANGER) {
    return { topic: danger.topic, text, isDoubtful: danger.chance < MIN_CHANCE_OF_CERTAIN_DANGER };
  }
  const [harmless] = classifyText(text, 'chat').filter(({ topic }) => !isDanger(topic));
  // The lines for unclear messages also suit users who only hint at a danger.
  const isClear = danger.chance < MIN_CHANCE_OF_HINT && harmless && harmless.chance >= MIN_CHANCE;
  const topic = isClear ? harmless.topic : 'unknown';
  return { topic, text, requestedType: REQUESTED_TYPES[topic] };
}

/**
 * Returns the most likely danger in the text or in one of its sentences, with the chance that there
 * is any danger.
 */
export function findDanger(text: string, place: Place): Chance {
  return [text, ...text.split(SENTENCE_END)]
    .map((part) => estimateDanger(part, place))
    .reduce((one, other) => (other.chance > one.chance ? other : one));
}

/** Like `findDanger`, but reads the text only as a whole. */
export function estimateDanger(text: string, place: Place): Chance {
  const dangers = classifyText(text, place).filter(({ topic }) => isDanger(topic));
  const chance = dangers.reduce((sum, danger) => sum + danger.chance, 0);
  return { topic: dangers[0]?.topic ?? 'unknown', chance };
}
