import { mediaPickerAssetToUploadBody } from '@/features/media/picker/mediaPickerAssetToUploadBody';
import type { UploadFilePart } from '@/features/media/picker/types';
import type { PickedMediaAsset } from '@/platform/device/imagePicker';
import { POST_CONFIG } from '@/shared/social/post';

const { MAX_IMAGES, MAX_VIDEOS } = POST_CONFIG;

export type MomentsComposeMedia = {
  /** URI of the file on the device. It also identifies the item in the list. */
  uri: string;
  kind: 'image' | 'video';
  /** The file to upload. A promise, because an image is already shown while it is being resized. */
  file: Promise<UploadFilePart>;
};

type MediaList = readonly MomentsComposeMedia[];

const hasVideo = (list: MediaList) => list.some(({ kind }) => kind === 'video');

const isVideoPickerAsset = ({ type }: PickedMediaAsset) => type === 'video';

export function canAddMoreMomentsMedia(list: MediaList): boolean {
  return !hasVideo(list) && list.length < MAX_IMAGES;
}

export function resolveMomentsPickerOptions(list: MediaList): {
  mediaTypes: ('images' | 'videos')[];
  selectionLimit: number;
} {
  if (hasVideo(list)) throw new Error('已有视频时不能再选择媒体');
  return {
    mediaTypes: list.length === 0 ? ['images', 'videos'] : ['images'],
    selectionLimit: MAX_IMAGES - list.length,
  };
}

/**
 * Adds picked images to the list, up to nine in total. A picked video replaces the list. Throws an
 * error with a message for the user if the picked media aren't allowed.
 */
export function appendMomentsPickedMedia({
  existing,
  picked,
}: {
  existing: MediaList;
  picked: readonly PickedMediaAsset[];
}): MediaList {
  if (picked.length === 0) throw new Error('未选择媒体');
  const videos = picked.filter(isVideoPickerAsset);
  if (videos.length > 0) {
    if (videos.length < picked.length) throw new Error('图片和视频不能同时选择');
    if (videos.length > MAX_VIDEOS) throw new Error(`最多只能选择 ${MAX_VIDEOS} 个视频`);
    return videos.map(toMedia);
  }
  if (hasVideo(existing)) throw new Error('已有视频时不能再添加图片');
  if (existing.length + picked.length > MAX_IMAGES) {
    throw new Error(`最多只能选择 ${MAX_IMAGES} 张图片`);
  }
  return [...existing, ...picked.map(toMedia)];
}

function toMedia(asset: PickedMediaAsset): MomentsComposeMedia {
  return {
    uri: asset.uri,
    kind: isVideoPickerAsset(asset) ? 'video' : 'image',
    file: mediaPickerAssetToUploadBody(asset),
  };
}
