import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { MediaSceneType } from '@/shared/chat/sessions';
import type { CreationMediaItem } from '@/shared/creation/media-item';
import type { GenerateMediaAspectRatio } from '@/shared/generation/media-params';

export type CreationGenerateImageRequest = {
  scene_type: MediaSceneType;
  prompt: string;
  art_style: string;
  /** Stored addresses. */
  referImages?: string[];
  ratio?: GenerateMediaAspectRatio;
};

/** The picture is in the user's library by the time of the answer. */
export function apiCreationMediaGenerateImage(
  { bodyParams }: { bodyParams: CreationGenerateImageRequest },
  options?: ApiCallOptions<{ item: CreationMediaItem }>,
): Promise<{ item: CreationMediaItem }> {
  return apiClient.post('/creation-media/generateImage', bodyParams, options);
}
