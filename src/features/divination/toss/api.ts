import { apiClient } from '@/platform/server/apiClient';
import type { DivinationId } from '@/shared/divination/records';
import type { YaoValue } from '@/shared/divination/vocabulary';

type UpdateOptions = {
  params: { divinationId: DivinationId };
  /** The hexagram's lines, from bottom to top. */
  bodyParams: { primaryYaoValues: YaoValue[] };
};

export function apiDivinationsUpdateHexagramResultIds({ params, bodyParams }: UpdateOptions) {
  return apiClient.post<unknown>('/divinations/updateHexagramResultIds', bodyParams, {
    params,
    ifLost: 'sendAgain',
  });
}
