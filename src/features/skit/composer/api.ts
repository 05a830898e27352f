import { apiClient } from '@/platform/server/apiClient';
import { dropInnerNulls } from '@/platform/server/dropNullRows';
import type { PlayChoicesRequest, PlayChoicesResult } from '@/shared/chat/skit-records';

export async function apiSkitsGeneratePlayChoices({
  bodyParams,
}: {
  bodyParams: PlayChoicesRequest;
}): Promise<PlayChoicesResult | null> {
  return dropInnerNulls(await apiClient.post('/skits/generatePlayChoices', bodyParams));
}
