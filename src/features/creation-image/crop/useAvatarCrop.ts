import { type RefObject, useState } from 'react';
import { useCreationImagePickStore } from '../pick/useCreationImagePickStore';
import { CreationImageCropMode } from '../types';
import type { CreationImageCropperHandle } from './CreationImageCropper';
import { dismissCreationImagePickStack } from './dismissCreationImagePickStack';
import { type UploadedCrop, uploadCrop } from './uploadCrop';
import { useCropPage } from './useCropPage';

function readAvatarCropEntry() {
  const { pickId, working } = useCreationImagePickStore.getState();
  const portraitUrl = working?.source_url.trim() ?? '';
  return { pickId, portraitUrl, sourceUri: working?.crop_source_uri?.trim() || portraitUrl };
}

/**
 * Crops an avatar from the picked image. Then ends the pick, whose result is the image and the
 * avatar.
 */
export function useAvatarCrop(cropper: RefObject<CreationImageCropperHandle | null>) {
  const [{ pickId, portraitUrl, sourceUri }] = useState(readAvatarCropEntry);
  const { isBusy, run, leave, leaveUnreadable } = useCropPage(pickId);

  const deliver = ({ address: avatar_url }: UploadedCrop) => {
    const { publishResult } = useCreationImagePickStore.getState();
    const cropMode = publishResult({ image_url: portraitUrl, avatar_url }, pickId);
    if (!cropMode) return;
    dismissCreationImagePickStack(cropMode === CreationImageCropMode.AvatarOnly ? 1 : 2);
  };

  return {
    sourceUri: portraitUrl && sourceUri,
    isBusy,
    leave,
    onImageLoadError: leaveUnreadable,
    confirm: () =>
      run({
        loadingText: '裁剪头像中…',
        make: (isWanted) => uploadCrop(cropper.current, '头像上传失败', isWanted),
        deliver,
      }),
  };
}
