import { apiClient } from '@/platform/server/apiClient';
import type { AgentMode } from '@/shared/chat/sessions';
import type { AgentTag, BlueprintAgentListQuery, BlueprintListItem } from '@/shared/works/records';
import type { CursorPage } from '@/ui/list/createCursorPager';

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
