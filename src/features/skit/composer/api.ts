import { apiClient } from '@/platform/server/apiClient';
import { dropInnerNullRows } from '@/platform/server/dropNullRows';
import type { PlayChoicesRequest, PlayChoicesResult } from '@/shared/chat/skit-records';

export async function apiSkitsGeneratePlayChoices({
  bodyParams,
}: {
  bodyParams: PlayChoicesRequest;
}): Promise<PlayChoicesResult | null> {
  return dropInnerNullRows(await apiClient.post('/skits/generatePlayChoices', bodyParams));
}
