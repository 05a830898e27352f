import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useRef } from 'react';
import { apiChatGetBlueprintAgentList } from '@/features/works/api';
import { useDeletedWorksStore } from '@/features/works/useDeletedWorksStore';
import {
  resolveUserCenterWorksListFilters,
  type UserCenterWorksModeFilter,
  type UserCenterWorksSubTab,
} from '@/shared/works/filters';
import { buildBlueprintNumericListCursor, DiscoveryListScope } from '@/shared/works/lists';
import type { BlueprintListItem } from '@/shared/works/records';
import { useNewest } from '@/ui/hooks/useNewest';
import { useCursorPagination } from '@/ui/list/useCursorPagination';

export type OwnWorksOptions = {
  subTab: UserCenterWorksSubTab;
  modeFilter: UserCenterWorksModeFilter;
  /** Told when the works may have become more, fewer or others. */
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

  const renew = useNewest(() => {
    onRenew();
    pagination.renew();
  });

  const isBack = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (isBack.current) renew.current();
      isBack.current = true;
    }, [renew]),
  );

  // Deleted here, or in an editor above this page.
  const deletedIds = useDeletedWorksStore((state) => state.deletedIds);
  const knownDeletedIds = useRef(deletedIds);
  useEffect(() => {
    if (knownDeletedIds.current !== deletedIds) renew.current();
    knownDeletedIds.current = deletedIds;
  }, [deletedIds, renew]);

  return { pagination, refresh };
}
