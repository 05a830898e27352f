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

/** Ids are text here, to be compared with those in addresses, whatever the server counts works with. */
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
