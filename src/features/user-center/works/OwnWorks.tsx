import { useNavigation } from 'expo-router';
import { useCallback } from 'react';
import { useOpenCreationEditor } from '@/features/creation/open-editor/useOpenCreationEditor';
import { CreationBlueprintMenu } from '@/features/creation/work-menu/CreationBlueprintMenu';
import { openBlueprintShowcasePage } from '@/features/works/openBlueprintShowcasePage';
import { AgentMode } from '@/shared/chat/sessions';
import { UserCenterWorksSubTab } from '@/shared/works/filters';
import type { BlueprintListItem } from '@/shared/works/records';
import { useNewest } from '@/ui/hooks/useNewest';
import { type EmbeddedListProps, useEmbeddedList } from './useEmbeddedList';
import { type OwnWorksOptions, useOwnWorks } from './useOwnWorks';
import { WorksGrid } from './WorksGrid';

const EMPTY_TEXTS: Record<UserCenterWorksSubTab, string> = {
  draft: '暂无草稿，去创作一个吧',
  private: '暂无私密作品，去创作一个吧',
  public: '暂无公开作品',
};

const MODES: readonly string[] = Object.values(AgentMode);

/** A list of the user's own works. It is mounted again whenever the tab or the filter changes. */
export function OwnWorks({
  onLoadMoreReady,
  onRefreshReady,
  ...options
}: EmbeddedListProps & OwnWorksOptions) {
  const { pagination, refresh } = useOwnWorks(options);
  useEmbeddedList({ loadMore: pagination.loadMore, refresh }, { onLoadMoreReady, onRefreshReady });
  const { openCreationEditor } = useOpenCreationEditor();
  const navigation = useNavigation();
  const isDraft = options.subTab === UserCenterWorksSubTab.Draft;

  const newest = useNewest({
    open: ({ user_id, agent_mode }: BlueprintListItem) => {
      if (isDraft) void openCreationEditor({ user_id, agent_mode });
      else openBlueprintShowcasePage({ userId: user_id });
    },
  });
  const open = useCallback((work: BlueprintListItem) => newest.current.open(work), [newest]);
  const openMenu = useCallback(
    ({ user_id, nickname, agent_mode }: BlueprintListItem) => {
      if (!MODES.includes(agent_mode)) return;
      CreationBlueprintMenu.show({
        mode: agent_mode,
        targetUserId: user_id,
        // Shown in the deletion dialog, so that the user notices if the list moved under the finger
        // and another work's menu opened.
        name: nickname,
        isWanted: () => navigation.isFocused(),
      });
    },
    [navigation],
  );

  return (
    <WorksGrid
      pagination={pagination}
      emptyText={EMPTY_TEXTS[options.subTab]}
      showMineBadges
      showStatusBadge={!isDraft}
      onPressItem={open}
      onLongPressItem={openMenu}
    />
  );
}
