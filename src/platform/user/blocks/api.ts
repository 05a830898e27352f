import { apiClient } from '@/platform/server/apiClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { BlockRecord } from '@/shared/social/blocks';

/** Loads a page of the viewer's block list, newest first. */
export function apiBlocksGetList(
  { params }: { params: { cursor?: number } },
  options?: ReadOptions,
) {
  return apiClient.get<{ items: BlockRecord[]; pageSize: number }>('/blocks/getList', {
    ...options,
    params,
  });
}
