import {
  apiUsersUploadChatMediaByFile,
  apiUsersUploadCreationDraftImageByFile,
  apiUsersUploadUserProfilePickImageByFile,
} from './api';
import type { UploadRequest } from './postMultipartFiles';
import { MediaPickerScene, type UploadedMediaItem } from './types';

const UPLOAD_BY_SCENE = {
  [MediaPickerScene.Message]: apiUsersUploadChatMediaByFile,
  [MediaPickerScene.CreationCharacter]: apiUsersUploadCreationDraftImageByFile,
  [MediaPickerScene.UserProfile]: apiUsersUploadUserProfilePickImageByFile,
};

/** Uploads the files and returns one stored file for each, in the same order. */
export async function runMediaPickerUploadForScene(
  scene: MediaPickerScene,
  request: UploadRequest,
): Promise<UploadedMediaItem[]> {
  const items = await UPLOAD_BY_SCENE[scene](request);
  const stored = items.filter(({ media_url }) => media_url);
  if (stored.length !== request.files.length) throw new Error('上传失败');
  return stored;
}
