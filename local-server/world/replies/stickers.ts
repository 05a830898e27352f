import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { formatStickerToken } from '@/shared/chat/sessions';
import { FEELINGS_BY_TOPIC } from '../stickerFeelings';
import type { LibrarySticker } from '../stickerLibrary';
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
export type StickerName = (typeof STICKERS)[number];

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
  return sendSticker(String(STICKERS.indexOf(name) + 1), `stickers/${name}.webp`);
}

function sendSticker(id: string, $sourceUrl: string): ContentItem {
  return { type: ContentItemType.Sticker, value: formatStickerToken(id), $sourceUrl };
}

/** Of the stickers that its creator has given to a character, those that fit what was said. */
export function chooseStickers(
  given: readonly LibrarySticker[],
  topic: SpeechTopic,
): ContentItem[] {
  const feelings = FEELINGS_BY_TOPIC[topic];
  return given
    .filter(({ tag_names }) => !feelings || tag_names.some((name) => feelings.includes(name)))
    .map(({ media_id, source_url }) => sendSticker(media_id, source_url));
}
