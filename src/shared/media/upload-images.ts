export const UPLOAD_IMAGE_MIMES: readonly string[] = [
  'image/jpeg',
  'image/png',
  'image/gif',
  'image/webp',
  'image/heic',
  'image/heif',
];

export function isUploadImageMime(mime: string): boolean {
  return UPLOAD_IMAGE_MIMES.includes(mime);
}
