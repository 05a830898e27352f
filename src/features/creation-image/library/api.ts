import { apiClient } from '@/platform/server/apiClient';
import type { MediaSceneType } from '@/shared/chat/sessions';
import type { CreationMediaItem } from '@/shared/creation/media-item';

export function apiCreationMediaGetList({ params }: { params: { scene_type: MediaSceneType } }) {
  return apiClient.get<{ items: CreationMediaItem[] }>('/creation-media/getList', { params });
}

export async function apiCreationMediaDelete({ params }: { params: { id: string } }) {
  await apiClient.post('/creation-media/delete', {}, { params });
}
