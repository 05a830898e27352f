import type { LibraryMediaType } from '@/platform/device/mediaLibraryRecords';
import { type ChatMediaType, inferChatMediaTypeFromUrl } from '@/shared/chat/media-types';
import { trimText } from '@/shared/util/text';

/** A medium on the network that the server is to fetch. */
export type MediaPickerUrlRow = { id: string; url: string; mediaType: ChatMediaType };

export function isMediaPickerUrlRow(item: object): item is MediaPickerUrlRow {
  return 'url' in item;
}

export function normalizeMediaPickerUrlInput(text: string): string | null {
  const link = trimText(text);
  return /^https?:\/\//i.test(link) ? link : null;
}

/** What the address says, as far as the pick allows it; the pick's first kind otherwise. */
export function resolveMediaPickerUrlMediaType(
  url: string,
  mediaTypes: readonly LibraryMediaType[],
): ChatMediaType {
  const allowed = mediaTypes.map((type) => (type === 'video' ? 'video' : 'image'));
  const inferred = inferChatMediaTypeFromUrl(url);
  return allowed.find((type) => type === inferred) ?? allowed[0] ?? 'image';
}
