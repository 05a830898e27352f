import { apiClient } from '@/platform/server/apiClient';
import { dropInnerNulls } from '@/platform/server/dropNullRows';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { AgentMode } from '@/shared/chat/sessions';
import type {
  AgentTag,
  BlueprintAgentListQuery,
  BlueprintListItem,
  WorkOverview,
} from '@/shared/works/records';
import type { CursorPage } from '@/ui/list/createCursorPager';

export function apiChatGetBlueprintAgentList(
  { params }: { params: BlueprintAgentListQuery },
  options?: ReadOptions,
) {
  return apiClient.get<CursorPage<BlueprintListItem>>('/chat/getBlueprintAgentList', {
    ...options,
    params,
  });
}

/** Without any tags the server may leave the list out. */
export async function apiChatGetAgentTagList({
  params = {},
}: {
  params?: { agentMode?: AgentMode };
} = {}): Promise<AgentTag[]> {
  return (await apiClient.get<AgentTag[] | null>('/chat/getAgentTagList', { params })) ?? [];
}

/** Null for a work that is gone. */
export async function apiWorksGetOverview(
  { params }: { params: { userId: string } },
  options?: ReadOptions,
) {
  const path = '/works/getOverview';
  return dropInnerNulls(await apiClient.get<WorkOverview | null>(path, { ...options, params }));
}
