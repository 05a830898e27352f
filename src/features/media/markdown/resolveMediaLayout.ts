import type { AnnouncementMediaDisplaySize } from '@/shared/media/announcement-size';

export type MediaSize = { width: number; height: number };

/** Width divided by height, used until the real size is known. */
export const DEFAULT_MEDIA_ASPECT_RATIO = 0.5625;

/** Returns the display size of an image or video, or null before the container is measured. */
export function resolveMediaLayout(
  containerWidth: number,
  aspectRatio: number,
  hints: AnnouncementMediaDisplaySize,
): MediaSize | null {
  if (containerWidth <= 0 || aspectRatio <= 0) return null;
  const width =
    hints.width ?? (hints.height === undefined ? containerWidth : hints.height * aspectRatio);
  const height = hints.height ?? width / aspectRatio;
  const scale = Math.min(1, containerWidth / width);
  return { width: width * scale, height: height * scale };
}

export function readAspectRatio({ width, height }: Partial<MediaSize>): number | null {
  return width && height && width > 0 && height > 0 ? width / height : null;
}
