import { router } from 'expo-router';
import { memo } from 'react';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { displayTimestamp } from '@/shared/dates';
import type { PostRecord } from '@/shared/social/post';
import { contentPreview } from '@/shared/util/text';
import { Icon } from '@/ui/controls/Icon';
import { useModerationStatusDisplay } from '@/ui/display/useModerationStatusDisplay';
import { SwipeableListItem } from '@/ui/list/SwipeableListItem';
import { PURIFY_ICON_COLORS, PURIFY_ICON_SOURCES } from '../purify/purifyStyle';
import { deleteAction } from './deleteAction';

type ConfessItemProps = {
  post: PostRecord;
  isDeleting: boolean;
  onDelete: (post: PostRecord) => void;
};

export const ConfessItem = memo(function ConfessItem({
  post,
  isDeleting,
  onDelete,
}: ConfessItemProps) {
  const { confession_id, content, created_at, is_purified, moderation_status } = post;
  const { moderationText, moderationColor } = useModerationStatusDisplay(moderation_status);
  const state = is_purified ? 'purified' : 'notPurified';
  return (
    <TrackReport
      name="帖子项"
      event={[TrackEventType.Expose, TrackEventType.Click]}
      exposeKey={confession_id}
      extra={{ confession_id }}
    >
      <SwipeableListItem
        leftIcon={
          <Icon name={PURIFY_ICON_SOURCES[state]} size={24} color={PURIFY_ICON_COLORS[state]} />
        }
        statusText={moderationText}
        statusTextStyle={{ color: moderationColor }}
        title={contentPreview(content)}
        subtitle={displayTimestamp(created_at)}
        showArrow
        onPress={() =>
          router.navigate({ pathname: '/confess', params: { confessId: confession_id } })
        }
        rightActions={[deleteAction({ disabled: isDeleting, onPress: () => onDelete(post) })]}
      />
    </TrackReport>
  );
});
