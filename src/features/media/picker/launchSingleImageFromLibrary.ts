import { chooseFromSystem, type PickedMediaAsset } from '@/platform/device/imagePicker';
import type { AspectRatio } from './types';

/** Lets the user choose one image in the system's own dialog. Returns null if they cancel. */
export async function launchSingleImageFromLibrary({
  aspectRatio,
  skipSystemEditing = false,
}: {
  aspectRatio?: AspectRatio;
  skipSystemEditing?: boolean;
} = {}): Promise<PickedMediaAsset | null> {
  const [picture = null] = await chooseFromSystem({
    mediaTypes: ['images'],
    allowsEditing: !skipSystemEditing,
    aspect: aspectRatio && [...aspectRatio],
  });
  return picture;
}
