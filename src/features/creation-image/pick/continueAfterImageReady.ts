import { router } from 'expo-router';
import { CreationImageCropMode, type WorkingImage } from '../types';
import { isPickRunning } from './isPickRunning';
import { useCreationImagePickStore } from './useCreationImagePickStore';

/**
 * Opens the crop page for an image that was picked, generated or saved. If the pick has ended, only
 * shows a message and returns false. A caller that has waited for the image must first check that
 * its page is still in front.
 */
export function continueAfterImageReady(image: WorkingImage, pickId: number): boolean {
  if (!isPickRunning(pickId)) return false;
  if (useCreationImagePickStore.getState().cropMode === CreationImageCropMode.ImageOnly) {
    // The crop page closes the page below as well.
    useCreationImagePickStore.setState({ working: image, imageOnlyDismissCount: 2 });
    router.navigate('/creation-standing-crop');
  } else {
    useCreationImagePickStore.setState({ working: image });
    router.navigate('/creation-avatar-crop');
  }
  return true;
}
