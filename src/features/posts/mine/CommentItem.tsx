import { memo } from 'react';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { displayTimestamp } from '@/shared/dates';
import type { CommentRecord } from '@/shared/social/comment';
import { contentPreview } from '@/shared/util/text';
import { Icon } from '@/ui/controls/Icon';
import { useModerationStatusDisplay } from '@/ui/display/useModerationStatusDisplay';
import { SwipeableListItem } from '@/ui/list/SwipeableListItem';
import { systemAlert } from '@/ui/overlays/systemAlert';
import { deleteAction } from './deleteAction';

type CommentItemProps = {
  comment: CommentRecord;
  isDeleting: boolean;
  onDelete: (comment: CommentRecord) => void;
};

export const CommentItem = memo(function CommentItem({
  comment,
  isDeleting,
  onDelete,
}: CommentItemProps) {
  const { comment_id, content, created_at, moderation_status } = comment;
  const { moderationText, moderationColor } = useModerationStatusDisplay(moderation_status);
  return (
    <TrackReport
      name="评论记录项"
      event={[TrackEventType.Expose, TrackEventType.Click]}
      extra={{ comment_id }}
    >
      <SwipeableListItem
        leftIcon={<Icon name="comment-outline" size={24} color="#64748b" />}
        statusText={moderationText}
        statusTextStyle={{ color: moderationColor }}
        title={contentPreview(content)}
        subtitle={displayTimestamp(created_at)}
        showArrow
        onPress={() => systemAlert('Comment', content)}
        rightActions={[
          deleteAction({
            disabled: isDeleting,
            confirmDialog: DELETE_QUESTION,
            onPress: () => onDelete(comment),
          }),
        ]}
      />
    </TrackReport>
  );
});

const DELETE_QUESTION = {
  title: 'Delete Comment',
  content: 'Are you sure you want to delete this comment? This action cannot be undone.',
  confirmText: 'Delete',
  cancelText: 'Cancel',
};
