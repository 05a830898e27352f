import { apiClient } from '@/platform/server/apiClient';
import type { AgentMode } from '@/shared/chat/sessions';
import type { CursorPage } from '@/ui/list/createCursorPager';
import type { AgentTag, BlueprintAgentListQuery, BlueprintListItem } from './types';

export async function apiChatGetBlueprintAgentList({
  params,
}: {
  params: BlueprintAgentListQuery;
}): Promise<CursorPage<BlueprintListItem> | undefined> {
  const { data } = await apiClient.get('/chat/getBlueprintAgentList', { params });
  return data.data;
}

export async function apiChatGetAgentTagList({
  params = {},
}: {
  params?: { agentMode?: AgentMode };
} = {}): Promise<AgentTag[]> {
  const { data } = await apiClient.get('/chat/getAgentTagList', { params });
  return data.data ?? [];
}
