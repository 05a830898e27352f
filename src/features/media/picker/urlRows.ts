import type { LibraryMediaType } from '@/platform/device/mediaLibraryTypes';
import { type ChatMediaType, inferChatMediaTypeFromUrl } from '@/shared/chat/media-types';
import { trimText } from '@/shared/util/text';

/** An image or video on the web that the server will download. */
export type MediaPickerUrlRow = { id: string; url: string; mediaType: ChatMediaType };

export function isMediaPickerUrlRow(item: object): item is MediaPickerUrlRow {
  return 'url' in item;
}

export function normalizeMediaPickerUrlInput(text: string): string | null {
  const link = trimText(text);
  return /^https?:\/\//i.test(link) ? link : null;
}

/** Returns the type that the URL suggests if it's allowed, otherwise the first allowed type. */
export function resolveMediaPickerUrlMediaType(
  url: string,
  mediaTypes: readonly LibraryMediaType[],
): ChatMediaType {
  const allowed = mediaTypes.map((type) => (type === 'video' ? 'video' : 'image'));
  const inferred = inferChatMediaTypeFromUrl(url);
  return allowed.find((type) => type === inferred) ?? allowed[0] ?? 'image';
}
