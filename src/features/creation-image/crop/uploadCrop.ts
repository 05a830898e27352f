import { apiUsersUploadCreationDraftImageByFile } from '@/features/media/picker/api';
import { normalizeImageForUpload } from '@/features/media/picker/normalizeImageForUpload';
import type { CreationImageCropperHandle } from './CreationImageCropper';

export type UploadedCrop = {
  /** The local file. */
  uri: string;
  /** The address on the server. */
  address: string;
};

/**
 * Crops an image, then uploads it. If `isWanted` returns false after the crop, uploads nothing and
 * returns null.
 */
export async function uploadCrop(
  cropper: CreationImageCropperHandle | null,
  failureText: string,
  isWanted: () => boolean,
): Promise<UploadedCrop | null> {
  if (!cropper) throw new Error('图片未就绪');
  const { uri } = await cropper.cropAsync();
  const file = await normalizeImageForUpload(uri);
  if (!isWanted()) return null;
  const [stored] = await apiUsersUploadCreationDraftImageByFile({ files: [file] });
  const address = stored?.media_url?.trim();
  if (!address) throw new Error(failureText);
  return { uri, address };
}
