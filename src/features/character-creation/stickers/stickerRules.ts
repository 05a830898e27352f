import {
  STICKER_DESCRIPTION_MAX_CHARS,
  STICKER_TAG_MAX_CHARS,
  STICKER_TAG_MAX_COUNT,
  STICKER_TAG_MIN_COUNT,
} from '@/shared/creation/stickers';

/** Older drafts store the ids as numbers. */
export type StickerIds = readonly (string | number)[];

export const TOO_MANY_TAGS = `最多选择 ${STICKER_TAG_MAX_COUNT} 个情绪标签`;

export function addStickerId(ids: StickerIds, id: string): string[] {
  return [...new Set([...ids.map(String), id])];
}

export function toggleStickerId(ids: StickerIds, id: string): string[] {
  const chosen = addStickerId(ids, id);
  return ids.some((known) => String(known) === id)
    ? chosen.filter((known) => known !== id)
    : chosen;
}

/**
 * Returns the tag names that contain `query`: the library's first, then those that only this
 * sticker has.
 */
export function listTagNames(
  libraryNames: readonly string[],
  chosenNames: readonly string[],
  query: string,
): string[] {
  const trimmedQuery = query.trim();
  return [...new Set([...libraryNames, ...chosenNames])].filter((name) =>
    name.includes(trimmedQuery),
  );
}

/** Returns a message for the user if the tag can't be added to the chosen ones. */
export function findNewTagProblem(name: string, chosenNames: readonly string[]): string | null {
  if ([...name].length > STICKER_TAG_MAX_CHARS) {
    return `情绪标签不能超过 ${STICKER_TAG_MAX_CHARS} 个字`;
  }
  return chosenNames.length >= STICKER_TAG_MAX_COUNT ? TOO_MANY_TAGS : null;
}

/** Returns a message for the user if the sticker can't be imported as it is. */
export function findStickerProblem(
  description: string,
  tagNames: readonly string[],
): string | null {
  if (description === '') return '请填写表情描述';
  if ([...description].length > STICKER_DESCRIPTION_MAX_CHARS) {
    return `画面描述不能超过 ${STICKER_DESCRIPTION_MAX_CHARS} 字`;
  }
  if (tagNames.length < STICKER_TAG_MIN_COUNT) {
    return `请至少选择 ${STICKER_TAG_MIN_COUNT} 个情绪标签`;
  }
  return tagNames.length > STICKER_TAG_MAX_COUNT ? TOO_MANY_TAGS : null;
}
