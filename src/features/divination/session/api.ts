import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import type {
  DivinationCreateResult,
  DivinationId,
  DivinationRecord,
} from '@/shared/divination/records';
import type { CursorPage } from '@/ui/list/createCursorPager';

type ById = { params: { divinationId: DivinationId } };

export function apiDivinationsCreate(
  { bodyParams }: { bodyParams: { question: string } },
  options?: ApiCallOptions<DivinationCreateResult>,
) {
  return apiClient.post<DivinationCreateResult>('/divinations/create', bodyParams, options);
}

export function apiDivinationsDelete({ params }: ById, options?: ApiCallOptions<unknown>) {
  return apiClient.post<unknown>('/divinations/delete', undefined, { ...options, params });
}

export function apiDivinationsGetById({ params }: ById, options?: ReadOptions) {
  return apiClient.get<DivinationRecord | null>('/divinations/getById', { ...options, params });
}

export function apiDivinationsGetListByUserId(
  { params }: { params: { cursor?: number; keyword: string } },
  options?: ReadOptions,
) {
  return apiClient.get<CursorPage<DivinationRecord>>('/divinations/getListByUserId', {
    ...options,
    params,
  });
}
