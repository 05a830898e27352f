import type { ImagePickerAsset } from 'expo-image-picker';
import {
  apiUsersUploadChatMediaByFile,
  apiUsersUploadCreationDraftImageByFile,
  apiUsersUploadUserProfilePickImageByFile,
} from './api';
import { MediaPickerScene, type UploadedMediaItem, type UploadFilePart } from './types';

const UPLOAD_BY_SCENE = {
  [MediaPickerScene.Message]: apiUsersUploadChatMediaByFile,
  [MediaPickerScene.CreationCharacter]: apiUsersUploadCreationDraftImageByFile,
  [MediaPickerScene.UserProfile]: apiUsersUploadUserProfilePickImageByFile,
};

/** Gives one stored file for each picture, in their order. */
export async function uploadPickedAssets(
  scene: MediaPickerScene,
  assets: readonly ImagePickerAsset[],
): Promise<UploadedMediaItem[]> {
  const items = await UPLOAD_BY_SCENE[scene]({ files: assets.map(toUploadFilePart) });
  if (items.length !== assets.length) throw new Error('上传失败');
  return items;
}

function toUploadFilePart({ uri, fileName, mimeType, file }: ImagePickerAsset): UploadFilePart {
  const name = fileName || 'image.jpg';
  return file ? { blob: file, name } : { uri, name, type: mimeType || 'image/jpeg' };
}
