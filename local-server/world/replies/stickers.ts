import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { formatStickerToken } from '@/shared/chat/sessions';
import type { SpeechTopic } from '../characters/types';

/** The names of the pictures. */
export const STICKERS = [
  'hello',
  'laugh',
  'hug',
  'sleep',
  'shy',
  'love',
  'startled',
  'yummy',
] as const;
type StickerName = (typeof STICKERS)[number];

const STICKER_BY_TOPIC: Record<SpeechTopic, StickerName> = {
  greeting: 'hello',
  question: 'hello',
  sad: 'hug',
  joke: 'laugh',
  food: 'yummy',
  weather: 'hug',
  goodnight: 'sleep',
  pat: 'startled',
  picture: 'love',
  transfer: 'love',
  praise: 'shy',
  fond: 'love',
  unknown: 'hello',
};

export function stickerFor(topic: SpeechTopic): ContentItem {
  return makeSticker(STICKER_BY_TOPIC[topic]);
}

export function makeSticker(name: StickerName): ContentItem {
  return {
    type: ContentItemType.Sticker,
    value: formatStickerToken(STICKERS.indexOf(name) + 1),
    $sourceUrl: `stickers/${name}.webp`,
  };
}
