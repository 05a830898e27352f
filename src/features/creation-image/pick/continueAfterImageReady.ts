import { router } from 'expo-router';
import { CreationImageCropMode, type WorkingImage } from '../types';
import { isPickRunning } from './isPickRunning';
import { useCreationImagePickStore } from './useCreationImagePickStore';

/**
 * Takes a chosen, generated or stored picture on to its crop, on top of the page that is open. For
 * a pick that is over it only says so and gives false. Whoever has waited for the picture asks
 * first whether their page is still in front.
 */
export function continueAfterImageReady(image: WorkingImage, pickId: number): boolean {
  if (!isPickRunning(pickId)) return false;
  if (useCreationImagePickStore.getState().cropMode === CreationImageCropMode.ImageOnly) {
    // The page below is closed together with the crop.
    useCreationImagePickStore.setState({ working: image, imageOnlyDismissCount: 2 });
    router.navigate('/creation-standing-crop');
  } else {
    useCreationImagePickStore.setState({ working: image });
    router.navigate('/creation-avatar-crop');
  }
  return true;
}
