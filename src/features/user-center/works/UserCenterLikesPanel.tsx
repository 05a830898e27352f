import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { likeEvents } from '@/features/works/like/likeEvents';
import { openBlueprintShowcasePage } from '@/features/works/openBlueprintShowcasePage';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { BlueprintListItem, LikedWork } from '@/shared/works/records';
import { useEventChannel } from '@/ui/hooks/eventChannel';
import { useFocusedForeground } from '@/ui/hooks/useFocusedForeground';
import { useCursorPagination } from '@/ui/list/useCursorPagination';
import { apiWorksGetLikedList } from './api';
import { type EmbeddedListProps, useEmbeddedList } from './useEmbeddedList';
import { WorksGrid } from './WorksGrid';

const openWork = ({ user_id }: BlueprintListItem) => openBlueprintShowcasePage({ userId: user_id });

export function UserCenterLikesPanel(props: EmbeddedListProps) {
  const pagination = useCursorPagination({
    loadData: (cursor?: number) => apiWorksGetLikedList({ params: { limit: 10, cursor } }),
    getCursor: (work: LikedWork) => work.created_at,
    errorMessagePrefix: '加载喜欢失败',
    keepsRows: true,
  });
  const { loadMore, renew, refreshAsync, removeItem } = pagination;
  useEmbeddedList({ loadMore, refresh: refreshAsync }, props);

  // Removes a work as soon as the user no longer likes it. Newly liked works appear once the page is
  // in front. The response to a like may arrive after the user has returned.
  const isInFront = useFocusedForeground();
  const [isOutdated, setIsOutdated] = useState(false);
  useEventChannel(likeEvents, ({ userId, isLiked }) => {
    if (isLiked) setIsOutdated(true);
    else removeItem((work) => work.user_id === userId);
  });
  useEffect(() => {
    if (!isInFront || !isOutdated) return;
    setIsOutdated(false);
    renew();
  }, [isInFront, isOutdated]);

  return (
    <TrackReport name="个人中心我的喜欢" event={TrackEventType.Expose}>
      <View>
        <WorksGrid
          pagination={pagination}
          emptyText="暂无喜欢"
          emptyIcon="heart-outline"
          onPressItem={openWork}
        />
      </View>
    </TrackReport>
  );
}
