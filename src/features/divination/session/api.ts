import { apiClient } from '@/platform/server/apiClient';
import type { DivinationCreateResult, DivinationId } from '@/shared/divination/records';

export function apiDivinationsCreate({ bodyParams }: { bodyParams: { question: string } }) {
  return apiClient.post<DivinationCreateResult>('/divinations/create', bodyParams);
}

export function apiDivinationsDelete({ params }: { params: { divinationId: DivinationId } }) {
  return apiClient.post<unknown>('/divinations/delete', undefined, { params });
}
