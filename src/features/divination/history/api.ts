import { apiClient } from '@/platform/server/apiClient';
import type { DivinationRecord } from '@/shared/divination/records';
import type { CursorPage } from '@/ui/list/createCursorPager';

type ListOptions = { params: { cursor?: number; keyword: string } };

export function apiDivinationsGetListByUserId({ params }: ListOptions) {
  return apiClient.get<CursorPage<DivinationRecord>>('/divinations/getListByUserId', { params });
}
