import { SCREEN_SIZE } from '@/ui/chrome/screenSize';

/** The cover of a moments page is square, and new images are cropped to that shape. */
export const MOMENTS_COVER_ASPECT_W = 1;
export const MOMENTS_COVER_ASPECT_H = 1;
export const MOMENTS_COVER_ASPECT_RATIO = MOMENTS_COVER_ASPECT_W / MOMENTS_COVER_ASPECT_H;

export function resolveMomentsCoverHeight(windowWidth = SCREEN_SIZE().width): number {
  return Math.max(1, Math.round(windowWidth / MOMENTS_COVER_ASPECT_RATIO));
}
