import { useMemo, useState } from 'react';
import { apiChatGetBlueprintAgentList } from '@/features/works/api';
import { removeDeletedWorks, useDeletedWorksStore } from '@/features/works/useDeletedWorksStore';
import { buildWorksCursor, removeDuplicateWorks } from '@/features/works/worksPaging';
import { queryClient } from '@/platform/server/queryClient';
import type { AgentMode } from '@/shared/chat/sessions';
import { DiscoveryListSort } from '@/shared/works/lists';
import type { BlueprintListItem } from '@/shared/works/records';
import { useReturn } from '@/ui/hooks/useReturn';
import { useCursorPagination } from '@/ui/list/useCursorPagination';
import { TAGS_QUERY } from './tagsQuery';

export type DiscoveryFilter = { keyword: string; tagId: string | null; sort: DiscoveryListSort };

const FIRST_FILTER: DiscoveryFilter = {
  keyword: '',
  tagId: null,
  sort: DiscoveryListSort.Recommended,
};

export function useDiscoveryWorks(forceAgentMode?: AgentMode) {
  const [filter, setFilter] = useState(FIRST_FILTER);
  const pagination = useCursorPagination({
    loadData: (
      cursor: string | undefined,
      { keyword, tagId, sort }: DiscoveryFilter = FIRST_FILTER,
    ) =>
      apiChatGetBlueprintAgentList({
        params: {
          cursor,
          keyword: keyword || undefined,
          tagIds: tagId ?? undefined,
          sort,
          agentMode: forceAgentMode ?? 'all',
        },
      }),
    getCursor: (work: BlueprintListItem) => buildWorksCursor(work, filter.sort),
    errorMessagePrefix: '加载发现列表失败',
  });

  const load = (next: DiscoveryFilter) => {
    setFilter(next);
    pagination.refresh(next);
  };
  const reloadFailedTags = () =>
    queryClient.refetchQueries({
      queryKey: TAGS_QUERY.queryKey,
      predicate: ({ state }) => state.status === 'error',
    });
  const refresh = () => {
    load(filter);
    void reloadFailedTags();
  };
  useReturn(() => {
    void reloadFailedTags();
    if (!pagination.hasFailed || pagination.loading) return;
    // If only a later page has failed, the list stays, so that the user keeps their place in it.
    if (pagination.retryMore) pagination.retryMore();
    else load(filter);
  });
  const deletedIds = useDeletedWorksStore((state) => state.deletedIds);
  const data = useMemo(
    () => removeDeletedWorks(removeDuplicateWorks(pagination.data), deletedIds),
    [pagination.data, deletedIds],
  );
  return { filter, load, pagination: { ...pagination, data, refresh } };
}
