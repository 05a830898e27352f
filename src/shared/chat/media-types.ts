import { getUrlPathExtension } from '@/shared/media/object-path';
import { ownValue } from '@/shared/util/values';
import { type ContentItem, ContentItemType } from './message-content';

export type ChatMediaType = 'image' | 'video';

export const CHAT_VIDEO_URL_EXTENSIONS: readonly string[] = ['mp4', 'mov', 'webm', 'mkv', 'm4v'];

export const CHAT_IMAGE_URL_EXTENSIONS: readonly string[] = [
  'jpg',
  'jpeg',
  'png',
  'gif',
  'webp',
  'heic',
  'heif',
  'bmp',
];

export const MEDIA_FORMAT_MIME_TYPES: Readonly<Record<string, string>> = {
  mp3: 'audio/mpeg',
  pcm: 'audio/L16',
  wav: 'audio/wav',
  opus: 'audio/ogg',
  ogg_opus: 'audio/ogg',
  m4a: 'audio/mp4',
  aac: 'audio/aac',
  ogg: 'audio/ogg',
  flac: 'audio/flac',
  mp4: 'video/mp4',
  mov: 'video/quicktime',
  webm: 'video/webm',
  mkv: 'video/x-matroska',
};

export const AUDIO_FILE_EXTENSIONS: readonly string[] = [
  'mp3',
  'pcm',
  'wav',
  'opus',
  'ogg',
  'm4a',
  'aac',
  'flac',
  'webm',
];

export const AUDIO_MIME_PREFIX = 'audio/';
export const VIDEO_MIME_PREFIX = 'video/';
export const AUDIO_MIME_WILDCARD = `${AUDIO_MIME_PREFIX}*`;
export const VIDEO_MIME_WILDCARD = `${VIDEO_MIME_PREFIX}*`;

export function inferChatMediaTypeFromUrl(url: string): ChatMediaType | null {
  const extension = getUrlPathExtension(url) ?? '';
  if (CHAT_VIDEO_URL_EXTENSIONS.includes(extension)) return 'video';
  return CHAT_IMAGE_URL_EXTENSIONS.includes(extension) ? 'image' : null;
}

export function coerceChatMediaContentType(type: ChatMediaType, url: string): ChatMediaType {
  return inferChatMediaTypeFromUrl(url) ?? type;
}

export function coerceChatMediaContentItem(item: ContentItem): ContentItem {
  if (item.type !== ContentItemType.Image && item.type !== ContentItemType.Video) return item;
  const type = coerceChatMediaContentType(item.type, item.value);
  return type === item.type ? item : { type, value: item.value };
}

export function resolveMimeTypeByFormat(format: string): string | undefined {
  return ownValue(MEDIA_FORMAT_MIME_TYPES, format.toLowerCase());
}

export function isAudioFileExtension(extension: string): boolean {
  return AUDIO_FILE_EXTENSIONS.includes(extension);
}

/** Returns the text after the last dot, or the whole name if it has no dot. */
function fileExtension(fileName: string): string {
  return fileName.slice(fileName.lastIndexOf('.') + 1).toLowerCase();
}

export function resolveFileMimeType({
  mimeType,
  fileName,
}: {
  mimeType?: string | null;
  fileName: string;
}): string | undefined {
  return mimeType || resolveMimeTypeByFormat(fileExtension(fileName));
}

/** The first pattern that matches the MIME type determines the extension. */
const AUDIO_EXTENSION_BY_MIME: readonly [RegExp, string][] = [
  [/wav/, 'wav'],
  [/mpeg|^audio\/mp3$/, 'mp3'],
  [/mp4|m4a/, 'm4a'],
  [/ogg/, 'ogg'],
  [/webm/, 'webm'],
  [/aac/, 'aac'],
  [/flac/, 'flac'],
];

export function resolveAudioFileExtension({
  mimeType,
  fileName = '',
}: {
  mimeType: string;
  fileName?: string;
}): string | undefined {
  const lowerMimeType = mimeType.toLowerCase();
  const match = AUDIO_EXTENSION_BY_MIME.find(([pattern]) => pattern.test(lowerMimeType));
  if (match) return match[1];
  const extension = fileExtension(fileName);
  return isAudioFileExtension(extension) ? extension : undefined;
}
