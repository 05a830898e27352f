import { apiClient } from '@/platform/server/apiClient';
import type { AgentMode } from '@/shared/chat/sessions';
import type { LikedWork, MyCreationCounts } from '@/shared/works/records';
import type { CursorPage } from '@/ui/list/createCursorPager';

export function apiChatGetMyCreationCounts({
  params,
}: {
  params: { agentMode: AgentMode | 'all' };
}) {
  return apiClient.get<MyCreationCounts>('/chat/getMyCreationCounts', { params });
}

export function apiWorksGetLikedList({ params }: { params: { limit: number; cursor?: number } }) {
  return apiClient.get<CursorPage<LikedWork>>('/works/getLikedList', { params });
}
