import { useEffect } from 'react';
import { apiChatGetBlueprintAgentList } from '@/features/works/api';
import { useDeletedWorksStore } from '@/features/works/useDeletedWorksStore';
import { workWriteEvents } from '@/features/works/workWriteEvents';
import {
  resolveUserCenterWorksListFilters,
  type UserCenterWorksModeFilter,
  type UserCenterWorksSubTab,
} from '@/shared/works/filters';
import { buildBlueprintNumericListCursor, DiscoveryListScope } from '@/shared/works/lists';
import type { BlueprintListItem } from '@/shared/works/records';
import { useEventChannel } from '@/ui/hooks/eventChannel';
import { useFocusedForeground } from '@/ui/hooks/useFocusedForeground';
import { useNewest } from '@/ui/hooks/useNewest';
import { useReturn } from '@/ui/hooks/useReturn';
import { useCursorPagination } from '@/ui/list/useCursorPagination';

export type OwnWorksOptions = {
  subTab: UserCenterWorksSubTab;
  modeFilter: UserCenterWorksModeFilter;
  /** Called when works may have been added, removed or changed. */
  onRenew: () => void;
};

export function useOwnWorks({ subTab, modeFilter, onRenew }: OwnWorksOptions) {
  const pagination = useCursorPagination({
    loadData: (cursor?: string) =>
      apiChatGetBlueprintAgentList({
        params: {
          cursor,
          scope: DiscoveryListScope.MyCreations,
          ...resolveUserCenterWorksListFilters(subTab, modeFilter),
        },
      }),
    getCursor: (work: BlueprintListItem) =>
      buildBlueprintNumericListCursor(work.updated_at, work.user_id),
    errorMessagePrefix: '加载作品失败',
    keepsRows: true,
  });

  const refresh = () => {
    onRenew();
    return pagination.refreshAsync();
  };

  const renew = () => {
    onRenew();
    pagination.renew();
  };

  useReturn(renew);

  // A save may end after the author has returned from the editor.
  const isInFront = useFocusedForeground();
  useEventChannel(workWriteEvents, () => {
    if (isInFront) renew();
  });

  // Reloads the list after a deletion on this or another page.
  const newestRenew = useNewest(renew);
  useEffect(() => useDeletedWorksStore.subscribe(() => newestRenew.current()), []);

  return { pagination, refresh };
}
