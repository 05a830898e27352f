import { chooseFromSystem, type PickedMediaAsset } from '@/platform/device/imagePicker';
import { IMAGE_JPEG_QUALITY } from './constants';
import type { AspectRatio } from './types';

/** One picture as it is, from the system's own dialog; null when none came of it. */
export async function launchSingleImageFromLibrary({
  aspectRatio,
  skipSystemEditing = false,
}: {
  aspectRatio?: AspectRatio;
  skipSystemEditing?: boolean;
} = {}): Promise<PickedMediaAsset | null> {
  const [picture = null] = await chooseFromSystem({
    mediaTypes: ['images'],
    quality: IMAGE_JPEG_QUALITY,
    allowsEditing: !skipSystemEditing,
    aspect: aspectRatio && [...aspectRatio],
  });
  return picture;
}
