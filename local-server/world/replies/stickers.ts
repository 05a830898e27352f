import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { formatStickerToken } from '@/shared/chat/sessions';
import type { SpeechTopic } from './commonLines';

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

const STICKER_BY_TOPIC: Partial<Record<SpeechTopic, StickerName>> = {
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
  sticker: 'laugh',
  happy: 'laugh',
};

export function stickerFor(topic: SpeechTopic): ContentItem {
  return makeSticker(STICKER_BY_TOPIC[topic] ?? 'hello');
}

export function makeSticker(name: StickerName): ContentItem {
  return {
    type: ContentItemType.Sticker,
    value: formatStickerToken(STICKERS.indexOf(name) + 1),
    $sourceUrl: `stickers/${name}.webp`,
  };
}
