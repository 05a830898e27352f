import { apiClient } from '@/platform/server/apiClient';
import { dropInnerNullRows } from '@/platform/server/dropNullRows';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import { stringifyIds } from '@/platform/server/stringifyIds';
import type { AgentMode } from '@/shared/chat/sessions';
import type {
  AgentTag,
  BlueprintAgentListQuery,
  BlueprintListItem,
  WorkOverview,
} from '@/shared/works/records';
import type { CursorPage } from '@/ui/list/createCursorPager';

export async function getWorks<Work extends BlueprintListItem>(
  path: string,
  options: ApiCallOptions,
): Promise<CursorPage<Work>> {
  const page = await apiClient.get<CursorPage<Work>>(path, options);
  return page && { ...page, items: page.items.map((work) => stringifyIds(work, 'user_id')) };
}

export function apiChatGetBlueprintAgentList(
  { params }: { params: BlueprintAgentListQuery },
  options?: ReadOptions,
): Promise<CursorPage<BlueprintListItem>> {
  return getWorks('/chat/getBlueprintAgentList', { ...options, params });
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
