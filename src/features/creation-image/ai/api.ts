import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { MediaSceneType } from '@/shared/chat/sessions';
import type { CreationMediaItem } from '@/shared/creation/media-item';
import type { GenerateMediaAspectRatio } from '@/shared/generation/media-params';

export type CreationGenerateImageRequest = {
  scene_type: MediaSceneType;
  prompt: string;
  art_style: string;
  /** Addresses of images on the server. */
  referImages?: string[];
  ratio?: GenerateMediaAspectRatio;
};

/** Generates an image. It is already in the user's library when the response arrives. */
export function apiCreationMediaGenerateImage(
  { bodyParams }: { bodyParams: CreationGenerateImageRequest },
  options?: ApiCallOptions<{ item: CreationMediaItem }>,
): Promise<{ item: CreationMediaItem }> {
  return apiClient.post('/creation-media/generateImage', bodyParams, options);
}
