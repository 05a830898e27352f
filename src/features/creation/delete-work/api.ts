import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import { isWorkDeleted } from './isWorkDeleted';

/** The stories that have the work in their cast. A title can be empty. */
export type CreationDeleteImpact = { skits: { nickname: string }[] };

type OfWork = { params: { targetUserId: string } };

export function apiCreationGetDeleteImpact({ params }: OfWork, options?: ApiCallOptions) {
  return apiClient.get<CreationDeleteImpact>('/creation/getDeleteImpact', { ...options, params });
}

export async function apiCreationDeleteBlueprint({ params }: OfWork): Promise<void> {
  const isDone = (options: ReadOptions) => isWorkDeleted(params.targetUserId, options);
  await apiClient.post('/creation/deleteBlueprint', {}, { params, isDone });
}
