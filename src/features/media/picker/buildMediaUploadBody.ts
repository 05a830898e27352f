import { readUploadFile } from '@/platform/device/files';
import type { MediaLibraryAsset } from '@/platform/device/mediaLibraryTypes';
import { ownValue } from '@/shared/util/values';
import { normalizeImageForUpload } from './normalizeImageForUpload';
import type { AspectRatio, UploadFilePart } from './types';

const VIDEO_MIME_BY_EXTENSION: Readonly<Record<string, string>> = {
  mov: 'video/quicktime',
  webm: 'video/webm',
  m4v: 'video/x-m4v',
};

/** Prepares a photo or video from the photo library for the upload. */
export async function buildMediaUploadBody(
  { uri, filename, mediaType }: MediaLibraryAsset,
  aspectRatio?: AspectRatio,
): Promise<UploadFilePart> {
  if (mediaType !== 'video') return normalizeImageForUpload(uri, aspectRatio);
  const name = filename.trim() || `video-${Date.now()}.mp4`;
  return readUploadFile({ uri, name, type: buildVideoUploadMime(filename || uri) });
}

export function buildVideoUploadMime(fileName: string): string {
  const extension = fileName.slice(fileName.lastIndexOf('.') + 1).toLowerCase();
  return ownValue(VIDEO_MIME_BY_EXTENSION, extension) ?? 'video/mp4';
}
