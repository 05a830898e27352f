import { apiClient } from '@/platform/server/apiClient';
import type { PlayChoicesRequest, PlayChoicesResult } from '@/shared/chat/skit-records';

export function apiSkitsGeneratePlayChoices({ bodyParams }: { bodyParams: PlayChoicesRequest }) {
  return apiClient.post<PlayChoicesResult | null>('/skits/generatePlayChoices', bodyParams);
}
