import { apiClient } from '@/platform/server/apiClient';
import type { DivinationId } from '@/shared/divination/records';
import type { YaoValue } from '@/shared/divination/vocabulary';

type UpdateOptions = {
  params: { divinationId: DivinationId };
  /** Bottom line first. */
  bodyParams: { primaryYaoValues: YaoValue[] };
};

export function apiDivinationsUpdateHexagramResultIds({ params, bodyParams }: UpdateOptions) {
  return apiClient.post<unknown>('/divinations/updateHexagramResultIds', bodyParams, {
    params,
    ifLost: 'sendAgain',
  });
}
