import { apiClient } from '@/platform/server/apiClient';
import { dropInnerNullRows } from '@/platform/server/dropNullRows';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { AgentMode } from '@/shared/chat/sessions';
import type {
  AgentTag,
  BlueprintAgentListQuery,
  BlueprintListItem,
  WorkOverview,
} from '@/shared/works/records';
import type { CursorPage } from '@/ui/list/createCursorPager';

/** Returns each `user_id` as a string, so that it can be compared with the ids in URLs. */
export async function apiChatGetBlueprintAgentList(
  { params }: { params: BlueprintAgentListQuery },
  options?: ReadOptions,
): Promise<CursorPage<BlueprintListItem>> {
  const path = '/chat/getBlueprintAgentList';
  const page = await apiClient.get<CursorPage<BlueprintListItem>>(path, { ...options, params });
  return (
    page && {
      ...page,
      items: page.items.map((work) => ({ ...work, user_id: String(work.user_id) })),
    }
  );
}

/** The server may omit the list if there are no tags. */
export async function apiChatGetAgentTagList({
  params = {},
}: {
  params?: { agentMode?: AgentMode };
} = {}): Promise<AgentTag[]> {
  return (await apiClient.get<AgentTag[] | null>('/chat/getAgentTagList', { params })) ?? [];
}

/** May return null if the work no longer exists. */
export async function apiWorksGetOverview(
  { params }: { params: { userId: string } },
  options?: ReadOptions,
) {
  const path = '/works/getOverview';
  return dropInnerNullRows(await apiClient.get<WorkOverview | null>(path, { ...options, params }));
}
