import type { CropRect } from '@/platform/device/imageTypes';

export const SCALE_MIN = 1;
export const SCALE_MAX = 4;

export type Frame = { frameWidth: number; frameHeight: number };
type DisplaySize = { displayWidth: number; displayHeight: number };

/**
 * The position and scale of an image. `translateX` and `translateY` are the distance of its centre
 * from the centre of the stage, in points. The image is scaled around its centre.
 */
export type PictureView = { translateX: number; translateY: number; scale: number };

/** The sizes of the frame and of the image at scale 1. */
export type PictureAndFrameSize = Frame & DisplaySize;

type CropGeometry = DisplaySize &
  PictureView & {
    imageWidth: number;
    imageHeight: number;
    viewportWidth: number;
    viewportHeight: number;
  };

/** Returns the largest frame of this aspect ratio that leaves the inset free on every side. */
export function fitAspectFrameInViewport({
  aspectWidth,
  aspectHeight,
  viewportWidth,
  viewportHeight,
  insetRatio,
}: {
  aspectWidth: number;
  aspectHeight: number;
  viewportWidth: number;
  viewportHeight: number;
  insetRatio: number;
}): Frame {
  const width = viewportWidth * (1 - 2 * insetRatio);
  const height = viewportHeight * (1 - 2 * insetRatio);
  const aspect = aspectWidth / aspectHeight;
  return width / aspect > height
    ? { frameWidth: Math.round(height * aspect), frameHeight: Math.round(height) }
    : { frameWidth: Math.round(width), frameHeight: Math.round(width / aspect) };
}

/** Returns the smallest size at which the image covers the whole frame. */
export function computeCoverDisplaySizeForFrame({
  imageWidth,
  imageHeight,
  frameWidth,
  frameHeight,
}: { imageWidth: number; imageHeight: number } & Frame): DisplaySize {
  const ratio = imageWidth / imageHeight;
  return ratio > frameWidth / frameHeight
    ? { displayWidth: frameHeight * ratio, displayHeight: frameHeight }
    : { displayWidth: frameWidth, displayHeight: frameWidth / ratio };
}

export function clampScale(value: number): number {
  'worklet';
  return Math.min(SCALE_MAX, Math.max(SCALE_MIN, value));
}

/** Returns how far the image can move to either side before its edge enters the frame. */
function travelOf({
  frameWidth,
  frameHeight,
  displayWidth,
  displayHeight,
  scale,
}: PictureAndFrameSize & { scale: number }): { x: number; y: number } {
  'worklet';
  return {
    x: Math.max(0, (displayWidth * scale - frameWidth) / 2),
    y: Math.max(0, (displayHeight * scale - frameHeight) / 2),
  };
}

/** Returns the nearest position at which the image covers the whole frame. */
export function coverFrame(view: PictureView, sizes: PictureAndFrameSize): PictureView {
  'worklet';
  const { x, y } = travelOf({ ...sizes, scale: view.scale });
  return {
    translateX: Math.min(x, Math.max(-x, view.translateX)),
    translateY: Math.min(y, Math.max(-y, view.translateY)),
    scale: view.scale,
  };
}

/** Returns the framed part of the image, in pixels. It never exceeds the image. */
export function mapFrameCropToImageRect({
  frameWidth,
  frameHeight,
  ...geometry
}: CropGeometry & Frame): CropRect {
  const { imageWidth, imageHeight, displayWidth, displayHeight, scale } = geometry;
  const [originX, width] = mapAxis(
    {
      start: -frameWidth / 2 - geometry.translateX,
      frameSide: frameWidth,
      displaySide: displayWidth,
      scale,
    },
    imageWidth,
  );
  const [originY, height] = mapAxis(
    {
      start: -frameHeight / 2 - geometry.translateY,
      frameSide: frameHeight,
      displaySide: displayHeight,
      scale,
    },
    imageHeight,
  );
  return { originX, originY, width, height };
}

/** Like `mapFrameCropToImageRect`, but exactly square. */
export function mapSquareCropToImageRect({
  frameSize,
  ...geometry
}: CropGeometry & { frameSize: number }): CropRect {
  const rect = mapFrameCropToImageRect({
    ...geometry,
    frameWidth: frameSize,
    frameHeight: frameSize,
  });
  const side = Math.min(rect.width, rect.height);
  return { originX: rect.originX, originY: rect.originY, width: side, height: side };
}

type FrameOnAxis = { start: number; frameSide: number; displaySide: number; scale: number };

/**
 * Returns which part of the image the frame covers on one axis: the first pixel and the number of
 * pixels. `start` is the distance of the frame's edge from the centre of the image, and
 * `frameSide` the length of the frame, both in points.
 */
function mapAxis(
  { start, frameSide, displaySide, scale }: FrameOnAxis,
  imageSide: number,
): [number, number] {
  const size = Math.min(imageSide, (frameSide / scale / displaySide) * imageSide);
  const origin = ((start / scale + displaySide / 2) / displaySide) * imageSide;
  const clampedOrigin = Math.min(imageSide - size, Math.max(0, origin));
  const firstPixel = Math.min(imageSide - 1, Math.round(clampedOrigin));
  // Both values may end in .5. If both were rounded up, they would exceed the image by a pixel.
  return [firstPixel, Math.min(imageSide - firstPixel, Math.max(1, Math.round(size)))];
}
