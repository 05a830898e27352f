import { readUploadFile } from '@/platform/device/files';
import { editImage, measureImage } from '@/platform/device/imageEditor';
import { computeCenterCropRect } from './computeCenterCropRect';
import { IMAGE_JPEG_QUALITY } from './constants';
import type { AspectRatio, UploadFilePart } from './types';

const UPLOAD_IMAGE_WIDTH = 1920;

/** Crops an image to the aspect ratio, if one is given, and resizes it for the upload. */
export async function normalizeImageForUpload(
  uri: string,
  aspectRatio?: AspectRatio,
): Promise<UploadFilePart> {
  try {
    const edited = await editImage(uri, {
      crop: aspectRatio && (await findCrop(uri, aspectRatio)),
      width: UPLOAD_IMAGE_WIDTH,
      quality: IMAGE_JPEG_QUALITY,
    });
    const format = edited.uri.endsWith('.webp')
      ? { name: 'image.webp', type: 'image/webp' }
      : { name: 'image.jpg', type: 'image/jpeg' };
    return await readUploadFile({ uri: edited.uri, ...format });
  } catch (error) {
    // The device's own error message isn't meant for users.
    console.warn('[normalizeImageForUpload]', error);
    throw new Error('图片无法读取，请换一张重试');
  }
}

/**
 * Measures the image after its rotation and downscaling, because `editImage` crops it in that
 * state.
 */
async function findCrop(uri: string, aspectRatio: AspectRatio) {
  const { width, height } = await measureImage(uri);
  return computeCenterCropRect(width, height, aspectRatio);
}
