import type { ComponentProps } from 'react';
import { PaginatedList } from '@/ui/list/PaginatedList';
import { SelectAgentRowItem } from './SelectAgentRowItem';
import type { SelectCharacterTab } from './selectAgentRows';
import { useAgentRowActions } from './useAgentRowActions';
import { useSkitSelectCharacterLists } from './useSkitSelectCharacterLists';

const EMPTY_TEXTS: Record<SelectCharacterTab, string> = {
  chatted: '暂无聊过的角色',
  mine: '暂无自建角色',
  public: '暂无公开角色',
};

type SelectAgentListProps = Parameters<typeof useSkitSelectCharacterLists>[0] &
  Pick<ComponentProps<typeof SelectAgentRowItem>, 'onSelect'> & { selectedIds: readonly string[] };

export function SelectAgentList({
  tab,
  keyword,
  boundAgentIds,
  selectedIds,
  onSelect,
}: SelectAgentListProps) {
  const pagination = useSkitSelectCharacterLists({ tab, keyword, boundAgentIds });
  const { deleting, onAction } = useAgentRowActions(pagination.refresh);
  return (
    <PaginatedList
      pagination={pagination}
      keyExtractor={({ user_id }) => user_id}
      searchKeyword={keyword}
      emptyIcon="account-outline"
      emptyText={EMPTY_TEXTS[tab]}
      renderItem={(row) => (
        <SelectAgentRowItem
          row={row}
          selected={selectedIds.includes(row.user_id)}
          actionsDisabled={deleting}
          onSelect={onSelect}
          onAction={onAction}
        />
      )}
    />
  );
}
