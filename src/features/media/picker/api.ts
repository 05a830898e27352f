import { apiClient } from '@/platform/server/apiClient';
import type { Caller } from '@/platform/server/caller';
import type { ChatMediaType } from '@/shared/chat/media-types';
import { postMultipartFiles, type UploadRequest } from './postMultipartFiles';
import type { UploadedMediaItem } from './types';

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

type ExternalMedia = { external_url: string; media_type: ChatMediaType; with_understand?: true };

/** Makes the server download a file from the web and store it. */
export function apiUsersUploadChatMediaByExternalUrl({
  bodyParams,
  caller,
}: {
  bodyParams: ExternalMedia;
  caller: Caller;
}): Promise<UploadedMediaItem | null> {
  return apiClient.post('/users/uploadChatMediaByExternalUrl', bodyParams, { caller });
}
