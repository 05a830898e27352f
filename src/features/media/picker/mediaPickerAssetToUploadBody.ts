import { readUploadFile } from '@/platform/device/files';
import type { PickedMediaAsset } from '@/platform/device/imagePicker';
import { normalizeImageForUpload } from './normalizeImageForUpload';
import type { UploadFilePart } from './types';

/** Prepares a picked or captured file for the upload. Only images are resized. */
export async function mediaPickerAssetToUploadBody({
  uri,
  type,
  fileName,
  mimeType,
}: PickedMediaAsset): Promise<UploadFilePart> {
  if (type !== 'video') return normalizeImageForUpload(uri);
  return readUploadFile({ uri, name: fileName || 'video.mp4', type: mimeType || 'video/mp4' });
}
