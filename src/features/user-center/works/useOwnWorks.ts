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
import { useNewest } from '@/ui/controls/useNewest';
import { useCursorPagination } from '@/ui/list/useCursorPagination';

export type OwnWorksOptions = {
  subTab: UserCenterWorksSubTab;
  modeFilter: UserCenterWorksModeFilter;
  /** Told when the works may have become more, fewer or others. */
  onRenew: () => void;
};

export function useOwnWorks({ subTab, modeFilter, onRenew }: OwnWorksOptions) {
  const load = (cursor?: string) =>
    apiChatGetBlueprintAgentList({
      params: {
        cursor,
        scope: DiscoveryListScope.MyCreations,
        ...resolveUserCenterWorksListFilters(subTab, modeFilter),
      },
    });
  const pagination = useCursorPagination({
    loadData: load,
    getCursor: (work: BlueprintListItem) =>
      buildBlueprintNumericListCursor(work.updated_at, work.user_id),
    errorMessagePrefix: '加载作品失败',
    keepsRows: true,
  });

  const refresh = () => {
    onRenew();
    return pagination.refreshAsync();
  };

  /** Keeps the place that the user has scrolled to, unless there is something new. */
  const lookAgain = async () => {
    onRenew();
    const page = await load().catch(() => null); // the server client has told of it
    if (!page) return;
    const held = newest.current.data.slice(0, page.pageSize);
    if (describeState(held) !== describeState(page.items)) pagination.refresh();
  };
  const newest = useNewest({ data: pagination.data, refresh, lookAgain });

  const isBack = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (isBack.current) void newest.current.lookAgain();
      isBack.current = true;
    }, [newest]),
  );

  // Deleted here, or in an editor above this page.
  const deletedIds = useDeletedWorksStore((state) => state.deletedIds);
  const knownDeletedIds = useRef(deletedIds);
  useEffect(() => {
    if (knownDeletedIds.current !== deletedIds) newest.current.refresh().catch(() => {});
    knownDeletedIds.current = deletedIds;
  }, [deletedIds, newest]);

  return { pagination, refresh };
}

/** Differs once a work has been written, published, judged or deleted. */
function describeState(works: BlueprintListItem[]): string {
  return JSON.stringify(
    works.map((work) => [
      work.user_id,
      work.updated_at,
      work.pending_review_version_status,
      work.current_version_id,
    ]),
  );
}
