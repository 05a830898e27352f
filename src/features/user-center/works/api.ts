import { getWorks } from '@/features/works/api';
import { apiClient } from '@/platform/server/apiClient';
import type { AgentMode } from '@/shared/chat/sessions';
import type { LikedWork, MyCreationCounts } from '@/shared/works/records';

export function apiChatGetMyCreationCounts({
  params,
}: {
  params: { agentMode: AgentMode | 'all' };
}) {
  return apiClient.get<MyCreationCounts>('/chat/getMyCreationCounts', { params });
}

export function apiWorksGetLikedList({ params }: { params: { limit: number; cursor?: number } }) {
  return getWorks<LikedWork>('/works/getLikedList', { params });
}
