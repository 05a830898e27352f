import { postMultipartFiles } from './postMultipartFiles';
import type { UploadedMediaItem, UploadFilePart } from './types';

type UploadRequest = { files: readonly UploadFilePart[] };

export function apiUsersUploadChatMediaByFile(
  request: UploadRequest,
): Promise<UploadedMediaItem[]> {
  return postMultipartFiles('/users/uploadChatImageByFile', request, { timeout: 120000 });
}

export function apiUsersUploadCreationDraftImageByFile(
  request: UploadRequest,
): Promise<UploadedMediaItem[]> {
  return postMultipartFiles('/users/uploadCreationDraftImageByFile', request);
}

export function apiUsersUploadUserProfilePickImageByFile(
  request: UploadRequest,
): Promise<UploadedMediaItem[]> {
  return postMultipartFiles('/users/uploadUserProfilePickImageByFile', request);
}
