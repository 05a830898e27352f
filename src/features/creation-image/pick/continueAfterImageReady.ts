import { router } from 'expo-router';
import { CreationImageCropMode, type WorkingImage } from '../types';
import { checkPickRunning } from './checkPickRunning';
import { useCreationImagePickStore } from './useCreationImagePickStore';

/**
 * Opens the crop page that comes next in the pick. If the pick has ended, only shows a message and
 * returns false. A caller that has waited for the image must first check that its page is still in
 * front.
 */
export function continueAfterImageReady(image: WorkingImage, pickId: number): boolean {
  if (!checkPickRunning(pickId)) return false;
  if (useCreationImagePickStore.getState().cropMode === CreationImageCropMode.ImageOnly) {
    // At the end of the pick, the crop page also closes the page below it.
    useCreationImagePickStore.setState({ working: image, imageOnlyDismissCount: 2 });
    router.navigate('/creation-standing-crop');
  } else {
    useCreationImagePickStore.setState({ working: image });
    router.navigate('/creation-avatar-crop');
  }
  return true;
}
