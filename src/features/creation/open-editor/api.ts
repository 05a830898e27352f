import { apiClient } from '@/platform/server/apiClient';
import type { CreationDraft } from '@/shared/creation/types';

export function apiCreationGetDraft({ params }: { params: { targetUserId: string } }) {
  return apiClient.get<{ draft: CreationDraft }>('/creation/getDraft', { params });
}
