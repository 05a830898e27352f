import { isPlainObject } from '@/shared/util/values';
import { normalizeContentTagIds } from './content-tags';
import type { CreationDraft } from './types';

/**
 * Returns a text for comparing drafts. The order of tags, stickers and record keys doesn't affect
 * it.
 */
export function makeCreationDraftFingerprint(draft: CreationDraft): string {
  return JSON.stringify(normalizeCreationDraftForFingerprint(draft), sortRecordKeys);
}

export function normalizeCreationDraftForFingerprint<T extends CreationDraft>(
  draft: T,
): T & { content_tag_ids: string[]; sticker_media_ids: string[] } {
  const stickerIds = 'sticker_media_ids' in draft ? draft.sticker_media_ids : [];
  return {
    ...draft,
    content_tag_ids: normalizeContentTagIds(draft.content_tag_ids),
    sticker_media_ids: [...new Set(normalizeContentTagIds(stickerIds))],
  };
}

function sortRecordKeys(_key: string, value: unknown): unknown {
  if (!isPlainObject(value)) return value;
  return Object.fromEntries(
    Object.keys(value)
      .sort()
      .map((key) => [key, value[key]]),
  );
}
