import { apiClient } from '@/platform/server/apiClient';
import type { HotQuestion } from '@/shared/divination/records';

export function apiDivinationsGetHotQuestions() {
  return apiClient.get<HotQuestion[]>('/divinations/getHotQuestions');
}
