import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { MediaSceneType } from '@/shared/chat/sessions';
import type { CreationMediaItem } from '@/shared/creation/media-item';

export function apiCreationMediaGetList(
  { params }: { params: { scene_type: MediaSceneType } },
  options?: ReadOptions,
) {
  return apiClient.get<{ items: CreationMediaItem[] }>('/creation-media/getList', {
    ...options,
    params,
  });
}

export async function apiCreationMediaDelete(
  { params }: { params: { id: string } },
  options?: ApiCallOptions<unknown>,
) {
  await apiClient.post('/creation-media/delete', {}, { ...options, params });
}
