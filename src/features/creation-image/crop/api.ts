import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { MediaCreatedFrom, MediaSceneType } from '@/shared/chat/sessions';
import type { CreationMediaItem } from '@/shared/creation/media-item';

type SaveRequest = {
  source_url: string;
  scene_type: MediaSceneType;
  created_from: MediaCreatedFrom;
};

/** Adds an uploaded image to the user's library. May return null for an image that was added. */
export function apiCreationMediaSave(
  { bodyParams }: { bodyParams: SaveRequest },
  options?: ApiCallOptions<CreationMediaItem | null>,
): Promise<CreationMediaItem | null> {
  return apiClient.post('/creation-media/save', bodyParams, options);
}
