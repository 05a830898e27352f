import { apiUsersUploadCreationDraftImageByFile } from '@/features/media/picker/api';
import { normalizeImageForUpload } from '@/features/media/picker/normalizeImageForUpload';
import type { CreationImageCropperHandle } from './CreationImageCropper';

export type UploadedCrop = {
  /** The local file. */
  uri: string;
  /** Where the server keeps it. */
  address: string;
};

/** Null, with nothing sent, when the user has left before the picture was cut. */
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
