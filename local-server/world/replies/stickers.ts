import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { formatStickerToken } from '@/shared/chat/sessions';
import { FEELINGS_BY_TOPIC } from '../stickerFeelings';
import type { LibrarySticker } from '../stickerLibrary';
import type { SpeechTopic } from './commonLines';

/** The image names of the official stickers. */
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
type StickerSource = Pick<LibrarySticker, 'media_id' | 'source_url'>;

const STICKER_BY_TOPIC: Partial<Record<SpeechTopic, StickerName>> = {
  joke: 'laugh',
  pat: 'startled',
  praise: 'shy',
  sticker: 'laugh',
};

export function stickerFor(topic: SpeechTopic): ContentItem {
  return makeSticker(STICKER_BY_TOPIC[topic] ?? 'hello');
}

export function makeSticker(name: StickerName): ContentItem {
  return toStickerItem(locateSticker(name));
}

/** The id of an official sticker is its position in the set, counted from 1. */
export function locateSticker(name: StickerName): StickerSource {
  return { media_id: String(STICKERS.indexOf(name) + 1), source_url: `stickers/${name}.webp` };
}

function toStickerItem({ media_id, source_url }: StickerSource): ContentItem {
  return {
    type: ContentItemType.Sticker,
    value: formatStickerToken(media_id),
    $sourceUrl: source_url,
  };
}

/** Returns the given stickers that suit a reply to the topic. */
export function findStickersFor(
  stickers: readonly LibrarySticker[],
  topic: SpeechTopic,
): ContentItem[] {
  const feelings = FEELINGS_BY_TOPIC[topic];
  return stickers
    .filter(({ tag_names }) => !feelings || tag_names.some((name) => feelings.includes(name)))
    .map(toStickerItem);
}
