import type { CropRect } from '@/platform/device/imageTypes';
import type { AspectRatio } from './types';

/** Returns the largest centred area with the given aspect ratio. */
export function computeCenterCropRect(
  width: number,
  height: number,
  [aspectWidth, aspectHeight]: AspectRatio,
): CropRect {
  const ratio = aspectWidth / aspectHeight;
  const isWider = width / height > ratio;
  const cropWidth = isWider ? height * ratio : width;
  const cropHeight = isWider ? height : width / ratio;
  return {
    originX: Math.round((width - cropWidth) / 2),
    originY: Math.round((height - cropHeight) / 2),
    width: Math.round(cropWidth),
    height: Math.round(cropHeight),
  };
}
