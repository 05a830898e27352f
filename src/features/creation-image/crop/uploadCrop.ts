import { apiUsersUploadCreationDraftImageByFile } from '@/features/media/picker/api';
import { normalizeImageForUpload } from '@/features/media/picker/normalizeImageForUpload';
import type { CreationImageCropperHandle } from './CreationImageCropper';

export type UploadedCrop = {
  /** The local file. */
  uri: string;
  /** Where the server keeps it. */
  address: string;
};

export async function uploadCrop(
  cropper: CreationImageCropperHandle | null,
  failureText: string,
): Promise<UploadedCrop> {
  if (!cropper) throw new Error('图片未就绪');
  const { uri } = await cropper.cropAsync();
  const [stored] = await apiUsersUploadCreationDraftImageByFile({
    files: [await normalizeImageForUpload(uri)],
  });
  const address = stored?.media_url?.trim();
  if (!address) throw new Error(failureText);
  return { uri, address };
}
