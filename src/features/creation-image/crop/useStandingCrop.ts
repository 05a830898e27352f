import { type RefObject, useRef, useState } from 'react';
import {
  STANDING_PORTRAIT_ASPECT_H,
  STANDING_PORTRAIT_ASPECT_W,
} from '@/features/creation-kit/cast-snapshot/standingPortrait';
import { MediaCreatedFrom } from '@/shared/chat/sessions';
import { usePageClosed } from '@/ui/hooks/usePageClosed';
import { apiCreationMediaGetList } from '../library/api';
import { continueAfterImageReady } from '../pick/continueAfterImageReady';
import { useCreationImagePickStore } from '../pick/useCreationImagePickStore';
import { CreationImageCropMode, type WorkingImage } from '../types';
import { apiCreationMediaSave } from './api';
import type { CreationImageCropperHandle } from './CreationImageCropper';
import { dismissCreationImagePickStack } from './dismissCreationImagePickStack';
import { uploadCrop } from './uploadCrop';
import { useCropPage } from './useCropPage';

const getPick = () => useCreationImagePickStore.getState();

function readStandingCropEntry() {
  const { pickId, working, cropAspect } = getPick();
  return {
    pickId,
    sourceUri: working?.crop_source_uri?.trim() || working?.source_url.trim() || '',
    aspect: cropAspect ?? { width: STANDING_PORTRAIT_ASPECT_W, height: STANDING_PORTRAIT_ASPECT_H },
  };
}

/** Crops the picked image to the aspect ratio of the pick, and uploads it. */
export function useStandingCrop(cropper: RefObject<CreationImageCropperHandle | null>) {
  const [{ pickId, sourceUri, aspect }] = useState(readStandingCropEntry);
  const { isBusy, run, leave, leaveUnreadable } = useCropPage(pickId);
  const keepsImage = useRef(false);
  usePageClosed(() => {
    if (getPick().pickId === pickId && !keepsImage.current) getPick().clearWorking();
  });

  const make = async (isWanted: () => boolean): Promise<WorkingImage | null> => {
    const crop = await uploadCrop(cropper.current, '上传失败', isWanted);
    if (!crop || !isWanted()) return null;
    const stored = await keepInLibrary(crop.address);
    const image = { source_url: crop.address, ...stored, crop_source_uri: crop.uri };
    // Puts the image into the pick even if another page is in front by now. Otherwise, a user who
    // returns and confirms again would add the image to the library twice.
    if (isWanted()) getPick().setWorking(image);
    return image;
  };

  const deliver = (image: WorkingImage) => {
    const { cropMode, imageOnlyDismissCount, publishResult } = getPick();
    if (cropMode !== CreationImageCropMode.ImageOnly) {
      continueAfterImageReady(image, pickId);
      return;
    }
    const result = { image_url: image.source_url, avatar_url: image.source_url };
    if (publishResult(result, pickId)) dismissCreationImagePickStack(imageOnlyDismissCount);
  };

  return {
    sourceUri,
    aspect,
    isBusy,
    leave,
    onImageLoadError: () => {
      keepsImage.current = true;
      leaveUnreadable();
    },
    confirm: () => run({ loadingText: '裁剪并上传中…', make, deliver }),
  };
}

/**
 * Adds an image from the album to the library. An image that came from the library keeps its
 * library entry.
 */
async function keepInLibrary(source_url: string): Promise<WorkingImage | null> {
  const { working, scene_type } = getPick();
  if (working?.media_id) {
    const { media_id, title, created_from } = working;
    return { media_id, title, created_from, scene_type, source_url };
  }
  const bodyParams = { source_url, scene_type, created_from: MediaCreatedFrom.Upload };
  return apiCreationMediaSave(
    { bodyParams },
    {
      patience: 'long', // a retry would upload and add another image
      ifLost: async (options) => {
        const { items } = await apiCreationMediaGetList({ params: { scene_type } }, options);
        return items.find((item) => item.source_url === source_url); // each upload has its own URL
      },
    },
  );
}
