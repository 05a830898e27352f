import { useMemo } from 'react';
import { apiChatGetSessionList } from '@/features/sessions/api';
import { apiChatGetBlueprintAgentList } from '@/features/works/api';
import { removeDeletedWorks, useDeletedWorksStore } from '@/features/works/useDeletedWorksStore';
import { removeDuplicateWorks } from '@/features/works/worksPaging';
import { AgentMode } from '@/shared/chat/sessions';
import { DiscoveryListScope, MY_CREATIONS_MENU_PAGE_SIZE } from '@/shared/works/lists';
import type { CursorPage } from '@/ui/list/createCursorPager';
import { useCursorPagination } from '@/ui/list/useCursorPagination';
import {
  markBoundRows,
  rowFromOwnWork,
  rowFromPublicWork,
  rowFromSession,
  type SelectAgentRow,
  type SelectCharacterTab,
} from './selectAgentRows';

type Query = { cursor?: string; keyword?: string };

type TabSource = {
  load: (query: Query) => Promise<CursorPage<SelectAgentRow>>;
  errorMessagePrefix: string;
};

const CHARACTER_PARAMS = { agentMode: AgentMode.Character, limit: MY_CREATIONS_MENU_PAGE_SIZE };

const SOURCES: Record<SelectCharacterTab, TabSource> = {
  chatted: {
    load: async (query) =>
      toRows(
        await apiChatGetSessionList({ params: { ...CHARACTER_PARAMS, ...query } }),
        rowFromSession,
      ),
    errorMessagePrefix: '加载会话失败',
  },
  mine: {
    load: async (query) => {
      const params = { ...CHARACTER_PARAMS, ...query, scope: DiscoveryListScope.MyCreations };
      return toRows(await apiChatGetBlueprintAgentList({ params }), rowFromOwnWork);
    },
    errorMessagePrefix: '加载角色失败',
  },
  public: {
    load: async (query) => {
      const scope = DiscoveryListScope.Blueprint;
      const params = { ...CHARACTER_PARAMS, ...query, scope, excludeMine: 'true' as const };
      return toRows(await apiChatGetBlueprintAgentList({ params }), rowFromPublicWork);
    },
    errorMessagePrefix: '加载角色失败',
  },
};

function toRows<Item>(
  { items, pageSize }: CursorPage<Item>,
  toRow: (item: Item) => SelectAgentRow,
): CursorPage<SelectAgentRow> {
  return { items: items.map(toRow), pageSize };
}

type ListOptions = {
  tab: SelectCharacterTab;
  keyword: string;
  /** The ids of characters that can't be selected, because they are already in the cast. */
  boundAgentIds: ReadonlySet<string>;
};

/** Loads the characters of a tab that match the keyword. Remount the caller when either changes. */
export function useSkitSelectCharacterLists({ tab, keyword, boundAgentIds }: ListOptions) {
  const { load, errorMessagePrefix } = SOURCES[tab];
  const pagination = useCursorPagination({
    loadData: (cursor?: string) => load({ cursor, keyword: keyword || undefined }),
    getCursor: (row: SelectAgentRow) => row.cursor,
    errorMessagePrefix,
    keepsRows: true,
  });
  const deletedIds = useDeletedWorksStore((state) => state.deletedIds);
  const data = useMemo(() => {
    const rows = removeDeletedWorks(removeDuplicateWorks(pagination.data), deletedIds);
    return markBoundRows(rows, boundAgentIds);
  }, [pagination.data, deletedIds, boundAgentIds]);
  return { ...pagination, data };
}
